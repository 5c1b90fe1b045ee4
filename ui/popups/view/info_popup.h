/*
 * Shows pages of header, text and picture: when the view is enabled, its mediator passes it the
 * injected pages, and the view makes one component per page in its pager.
 */
#pragma once
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/info_popup_data.h"
#include "ui/popups/popup_mediator.h"
#include "ui/widgets/pager_component.h"
#include "ui/widgets/remote_picture.h"

namespace ui {

class InfoPopupPageComponent final : public TorvikView {
public:
    void SetData(const InfoPopupPageData& page);

private:
    // Looked up by these names in the page's template.
    Widget<Label> textHeader{this, "header"}, textDescription{this, "description"};
    Widget<RemotePicture> image{this, "image"};
};

// A short explanation, as pages that are swiped.
class InfoPopupView final : public DismissiblePopupView {
public:
    void Configure(const std::vector<InfoPopupPageData>& pages);

private:
    Widget<PagerComponent> pager{this, "pager"};
};

class InfoPopupMediator final : public PopupMediator<InfoPopupView> {
    void OnViewEnable() override { View->Configure(Data->Pages); }

    Inject<InfoPopupData> Data{this};
};
}
