/*
 * Holds the pages of an explainer popup, copied field by field from the configuration's records.
 * Pages are added one at a time or as a list, and both calls return the object for chaining.
 */
#pragma once
#include "records/config/config_transfer.h"

namespace ui {

// What is empty is left out. The alignments are the configuration's.
struct InfoPopupPageData {
    // Explicit, so a configuration record becomes a page only where the code says so.
    explicit InfoPopupPageData(const records::TransferExplainerPageData& page) :
        HeaderText(page.Title),
        HeaderAlignment(page.TitleAlignment),
        DescriptionText(page.Description),
        DescriptionAlignment(page.DescriptionAlignment),
        ImageUrl(page.ImageUrl) {}

    QString HeaderText;
    int HeaderAlignment;
    QString DescriptionText;
    int DescriptionAlignment;
    QString ImageUrl;
};

struct InfoPopupData {
    std::vector<InfoPopupPageData> Pages;

    InfoPopupData& AddPage(const InfoPopupPageData& page) { return Pages.push_back(page), *this; }
    // Appends in the given order after the pages already there; an empty list changes nothing.
    InfoPopupData& AddPages(const std::vector<records::TransferExplainerPageData>& pages) {
        for (const auto& page : pages) AddPage(InfoPopupPageData(page));
        return *this;
    }
};
}
