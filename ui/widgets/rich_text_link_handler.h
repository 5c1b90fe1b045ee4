#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// Opens the web and mail links of a label when they are tapped.
class RichTextLinkHandler final : public WidgetView<Label> {
    void PostConstruct() override { BindTorvikEvent(Item().OnLink, &RichTextLinkHandler::Open); }
    void Open(const QString& link);
};
}
