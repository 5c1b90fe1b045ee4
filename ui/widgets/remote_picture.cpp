#include "ui/widgets/remote_picture.h"

namespace ui {

void RemotePicture::Show(const QString& url) {
    if (std::exchange(wantedUrl, url) == url && Item().GetImage()) return;
    const bool isBlank = url.trimmed().isEmpty();
    Item().SetImage({});
    Item().SetProperty("status", isBlank ? "blank" : "loading");
    if (!isBlank) StorageController->Get<Image>(url, {this, &RemotePicture::OnAnswer});
}

void RemotePicture::OnAnswer(const services::StorageRequestResult<Image>& answer) {
    if (answer.url != wantedUrl) return;
    Item().SetImage(answer.result);
    Item().SetProperty("status", answer.IsSuccess() ? "shown" : "failed");
}
}
