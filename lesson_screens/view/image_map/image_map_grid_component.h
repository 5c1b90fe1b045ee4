#pragma once
#include "engine/canvas/drawings.h"
#include "records/steps/cards_and_maps.h"
#include "ui/widgets/widget_view.h"

namespace lesson_screens {

enum class ImageMapItemState { None, Default, Selected, Wrong, Correct };

// The objects of a picture: it selects them by touch, and outlines them in the colour of their state.
class ImageMapGridComponent final : public ui::WidgetView<CellGrid> {
public:
    using Option = records::ImageMapAllObjectsOption;
    Signal<> onSelected;

    void SetContent(int gridSize, std::vector<Option> objects);
    const Option* Selected() const { return selected ? &selected->option : nullptr; }
    void StateCheck(bool isCorrect); // a wrong one cannot be selected again
    void HighlightAnswer(const std::vector<QPoint>& cells);
    void Clear();
    void BlockInput(bool block) { Item().SetInteractable(!block); }

private:
    struct Entry {
        Option option;
        ImageMapItemState state = ImageMapItemState::None;
    };
    void PostConstruct() override;
    void OnCellClick(QPoint cell);
    void SetOptionsDefaultState();

    std::vector<Entry> options; // the largest first
    Entry* selected = nullptr;
};
}
