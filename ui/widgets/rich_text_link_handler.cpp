/*
 * Passes a trimmed link on to the device if its scheme is listed.
 */
#include "ui/widgets/rich_text_link_handler.h"
#include <QUrl>
#include "engine/device/device.h"

namespace ui {

void RichTextLinkHandler::Open(const QString& link) {
    static const QStringList schemes{"http", "https", "mailto"};
    auto url = link.trimmed();
    // QUrl gives the scheme in lower case, so a link in capitals matches too.
    if (schemes.contains(QUrl(url).scheme())) Device::Now().OpenUrl(url);
}
}
