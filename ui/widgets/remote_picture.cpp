#include "ui/widgets/remote_picture.h"

namespace ui {

void RemotePicture::Show(const QString& url) {
    if (std::exchange(wantedUrl, url) == url && Item().GetImage()) return;
    Item().SetImage({});
    Item().SetProperty("status", "blank");
    if (url.trimmed().isEmpty()) return;
    StorageController->Get<Image>(url, {this, &RemotePicture::OnAnswer});
    // What was in memory has come by now, and no spinner is made for it.
    if (Item().Property("status") == "blank") Item().SetProperty("status", "loading");
}

// A screen that is kept does not ask again by itself.
void RemotePicture::OnViewEnable() {
    if (Item().Property("status") == "failed") Show(QString(wantedUrl));
}

void RemotePicture::OnAnswer(const services::StorageRequestResult<Image>& answer) {
    if (answer.url != wantedUrl) return;
    Item().SetImage(answer.result);
    Item().SetProperty("status", answer.IsSuccess() ? "shown" : "failed");
}
}
