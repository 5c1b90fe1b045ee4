#include "ui/popups/view/info_popup.h"
#include "ui/reuse_children.h"

namespace ui {

static void showAligned(Label& label, const QString& text, int alignment) {
    constexpr int centre = 2, right = 4, justified = 8 | 16, byGeometry = 32;
    const auto flag = alignment & (centre | byGeometry) ? Qt::AlignHCenter
                      : alignment & right               ? Qt::AlignRight
                      : alignment & justified           ? Qt::AlignJustify
                                                        : Qt::AlignLeft;
    label.SetActive(!text.isEmpty());
    label.SetText(text);
    label.SetProperty("align", int(flag));
}

void InfoPopupPageComponent::SetData(const InfoPopupPageData& page) {
    showAligned(*textHeader, page.HeaderText, page.HeaderAlignment);
    showAligned(*textDescription, page.DescriptionText, page.DescriptionAlignment);
    image->Show(page.ImageUrl);
}

void InfoPopupView::Configure(const std::vector<InfoPopupPageData>& pages) {
    for (const auto& page : pages) {
        auto& tab = makeChild(pager->Item(), "InfoPopupPage");
        tab.GetAwake<InfoPopupPageComponent>()->SetData(page);
        pager->AddTab(tab);
    }
    if (!pages.empty()) pager->SwitchTabImmediately(0);
}
}
