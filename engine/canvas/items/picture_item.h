/*
 * Joins the Picture and Progress widgets to QML: ItemOf makes each one both item and widget, and a
 * widget's Changed() emits `changed`, at which bindings read the properties again.
 */
#pragma once
#include "engine/canvas/items/scene_item.h"
#include "engine/canvas/widgets.h"

class PictureItem : public ItemOf<Picture> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Picture)
    Q_PROPERTY(QString given READ Given NOTIFY changed)
public:
    explicit PictureItem(QQuickItem* parent = nullptr) : ItemOf(parent) {}
    QString Given() const { return GetImage().Source(); }
};

class ProgressItem : public ItemOf<Progress> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Progress)
    Q_PROPERTY(double value READ Value WRITE SetValue NOTIFY changed)
public:
    explicit ProgressItem(QQuickItem* parent = nullptr) : ItemOf(parent) {}
};
