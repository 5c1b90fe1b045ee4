#pragma once
#include "services/storage/storage_controller.h"
#include "ui/widgets/widget_view.h"

namespace ui {

// A picture from a URL, with a spinner while it is on its way. In a template: RemotePicture { name: "preview" }
class RemotePicture final : public WidgetView<Picture> {
public:
    // An answer to an earlier call is dropped, so a cell that is used again never shows what it stood for before.
    void Show(const QString& url);

private:
    void OnViewEnable() override;
    void OnAnswer(const services::StorageRequestResult<Image>& answer);

    Inject<services::IStorageController> StorageController{this};
    QString wantedUrl;
};
}
