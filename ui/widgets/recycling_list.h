#pragma once
#include <map>
#include "ui/widgets/widget_view.h"

namespace ui {

// A list of any length that has cells only for what is in sight, and uses them again for other rows. It places and
// sizes them: their roots have no anchors.
class RecyclingList final : public WidgetView<ScrollView> {
public:
    struct Row {
        QString templateName;
        double size; // along the list
    };
    // Shows the row of this index in a cell, which may have shown any other row of its template.
    using Fill = std::function<void(Panel& cell, int index)>;

    void ReloadData(std::vector<Row> newRows, Fill newFill, double scrollPosition = 0);
    void AddRows(std::size_t count, const Row& row); // at the end; what is shown, and a flick, go on undisturbed
    void RefreshActiveCells();
    Panel* CellAt(int index) const; // null while the row has none
    // The first and the last row in sight; -1 without rows.
    int StartDataIndex() const;
    int EndDataIndex() const;
    // alignment: 0 brings the row to the start of the list's frame, 0.5 to its middle, 1 to its end.
    Tween JumpToDataIndex(int index, double seconds, double alignment = 0);
    bool IsTweening() const { return jump.IsActive(); }
    Signal<Panel*> OnCellCreated; // before it is first filled

private:
    bool KeepsNames() const override { return true; }
    void PostConstruct() override;
    double FrameLength() const;
    int IndexAt(double position) const;
    void ShowRowsInSight();
    void Recycle(int keptFirst, int keptLast);
    Panel& TakeCell(const QString& templateName);
    void Place(Panel& cell, int index);
    std::vector<Row> rows;
    std::vector<double> starts;
    Fill fill;
    std::map<int, Panel*> shown;
    std::multimap<QString, Panel*> spare;
    Tween jump;
};
}
