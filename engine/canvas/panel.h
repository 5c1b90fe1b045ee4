#pragma once
#include <QPointF>
#include <QRectF>
#include <QVariant>
#include "engine/canvas/color.h"
#include "engine/scene/scene_node.h"
#include "engine/scene/tween.h"
#include "framework/core/listeners.h"

// A panel's place among others, as its item keeps it.
class PanelBody : public SceneBody {
public:
    enum Measure { X, Y, Width, Height, OffsetX, OffsetY, Scale, Rotation, Alpha };
    virtual double Get(Measure m) const = 0;
    virtual void Set(Measure m, double value) = 0;
    virtual QPointF ToCanvas(QPointF local) const = 0;
    virtual QPointF FromCanvas(QPointF canvas) const = 0;
    virtual void MoveTo(SceneNode& parent, int index) = 0; // -1: as the last, in front of its siblings
    virtual void SetProperty(const char* name, const QVariant& value) = 0;
    virtual QVariant Property(const char* name) const = 0;
    virtual void LayOut() = 0;
    virtual void Changed() = 0;

protected:
    ~PanelBody() = default;
};

// Something on the canvas. Where it stands is its template's matter; Offset moves it from there without a quarrel.
class Panel : public SceneNode {
public:
    // A plain one that fills its parent, in front of what is there.
    static Panel& New(SceneNode& parent, const QString& name);
    QPointF Position() const { return {Read(PanelBody::X), Read(PanelBody::Y)}; }
    void SetPosition(QPointF p);
    QSizeF Size() const { return {Read(PanelBody::Width), Read(PanelBody::Height)}; }
    void SetSize(QSizeF s);
    QPointF Offset() const { return {Read(PanelBody::OffsetX), Read(PanelBody::OffsetY)}; }
    void SetOffset(QPointF p);
    double Scale() const { return Read(PanelBody::Scale); }
    void SetScale(double s) { Set(PanelBody::Scale, s); }
    double Rotation() const { return Read(PanelBody::Rotation); } // degrees, clockwise
    void SetRotation(double r) { Set(PanelBody::Rotation, r); }
    double Alpha() const { return Read(PanelBody::Alpha); }
    void SetAlpha(double a) { Set(PanelBody::Alpha, a); }

    QPointF ToCanvas(QPointF local) const { return panel.ToCanvas(local); }
    QPointF FromCanvas(QPointF canvas) const { return panel.FromCanvas(canvas); }
    QRectF CanvasRect() const { return QRectF(ToCanvas({0, 0}), ToCanvas({Size().width(), Size().height()})).normalized(); }
    Signal<> OnResize;
    void MoveTo(SceneNode& parent, int index = -1);
    void MoveToFront() { panel.MoveTo(*Parent(), -1); }

    // Tells the template something to show: a property that it declares, or the `state` that every item has.
    void SetProperty(const char* name, const QVariant& value) { panel.SetProperty(name, value); }
    QVariant Property(const char* name) const { return panel.Property(name); }
    void SetColor(const char* property, Color color) { SetProperty(property, color.Name()); }
    void SetState(const QString& state) { SetProperty("state", state); }
    // Columns and rows place their children before the next picture is drawn; this makes them do it now.
    void LayOut() { panel.LayOut(); }

    Tween MoveOffset(QPointF to, double seconds);
    Tween ScaleTo(double to, double seconds);
    Tween Fade(double to, double seconds);

protected:
    explicit Panel(PanelBody& b) : SceneNode(b), panel(b) {}
    void Changed() { panel.Changed(); }
    // Sets a value that the looks follow, and says whether it was new.
    template <class T> bool Store(T& value, const T& to) {
        if (value == to) return false;
        value = to;
        Changed();
        return true;
    }

private:
    double Read(PanelBody::Measure m) const { return panel.Get(m); }
    void Set(PanelBody::Measure m, double v) { panel.Set(m, v); }
    Tween Change(PanelBody::Measure m, double to, double seconds);
    PanelBody& panel;
};
