/*
 * Fills the info popup with one tab for each page, in the order given.
 */
#include "ui/popups/view/info_popup.h"
#include "ui/reuse_children.h"
#include "ui/show_text.h"

namespace ui {

void InfoPopupPageComponent::SetData(const InfoPopupPageData& page) {
    showText(*textHeader, page.HeaderText, page.HeaderAlignment);
    showText(*textDescription, page.DescriptionText, page.DescriptionAlignment);
    image->Show(page.ImageUrl);
}

void InfoPopupView::Configure(const std::vector<InfoPopupPageData>& pages) {
    // Tabs are only added, so call this once per view.
    for (const auto& page : pages) {
        auto& tab = makeChild(pager->Item(), "InfoPopupPage");
        tab.GetAwake<InfoPopupPageComponent>()->SetData(page);
        pager->AddTab(tab);
    }
    // Without pages there is no tab to switch to.
    if (!pages.empty()) pager->SwitchTabImmediately(0);
}
}
