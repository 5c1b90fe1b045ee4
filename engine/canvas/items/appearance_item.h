/*
 * Tells templates whether the app is dark. The pointer current is null before QML creates the
 * singleton and after its end, so test it before emitting changed.
 */
#pragma once
#include <QObject>
#include <QQmlEngine>
#include "engine/canvas/appearance.h"

class AppearanceItem : public QObject {
    Q_OBJECT
    QML_NAMED_ELEMENT(Appearance)
    QML_SINGLETON
    Q_PROPERTY(bool dark READ IsDark NOTIFY changed)
public:
    AppearanceItem() { current = this; }
    ~AppearanceItem() override { current = nullptr; }
    bool IsDark() const { return Appearance::IsDark(); }
    static inline AppearanceItem* current = nullptr;

Q_SIGNALS:
    void changed();
};
