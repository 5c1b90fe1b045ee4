#pragma once
#include "engine_layer/view.h"

namespace ui {

// The view of a kit piece whose root is a W. It speaks to the piece through properties, so the names of what a template
// puts into the piece stay the template's.
template <class W> class WidgetView : public TorvikViewDispatcher {
public:
    W& Item() const { return dynamic_cast<W&>(Node()); }
    void SetActive(bool on) { Node().SetActive(on); }

protected:
    // What the template says.
    double Number(const char* property) const { return Item().Property(property).toDouble(); }
    bool Flag(const char* property) const { return Item().Property(property).toBool(); }
    bool KeepsNames() const override { return false; }
};
}
