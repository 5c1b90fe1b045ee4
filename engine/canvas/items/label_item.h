#pragma once
#include "engine/canvas/items/scene_item.h"
#include "engine/canvas/widgets.h"
#include "engine/scene/stage.h"

class LabelItem : public ItemOf<Label> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Label)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY changed)
    Q_PROPERTY(QString colorName READ ColorName WRITE SetColorName NOTIFY changed)
public:
    explicit LabelItem(QQuickItem* parent = nullptr) : ItemOf(parent) {}
    Q_INVOKABLE void follow(const QString& link) {
        Stage::Guard("link", [&] { OnLink(link); });
    }
    // The least at which a text needs no more lines than at this width; the width itself for one line, or too many.
    Q_INVOKABLE double leastWidth(const QString& text, const QFont& font, double width, int mostLines) const;
};
