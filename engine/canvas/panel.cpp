/*
 * Builds a panel's paired setters and its tweens from single measures, each of which goes straight
 * to the body. A tween reads and writes through the same accessors as other code.
 */
#include "engine/canvas/panel.h"

void Panel::SetPosition(QPointF p) {
    Set(PanelBody::X, p.x());
    Set(PanelBody::Y, p.y());
}

void Panel::SetSize(QSizeF s) {
    Set(PanelBody::Width, s.width());
    Set(PanelBody::Height, s.height());
}

void Panel::SetOffset(QPointF p) {
    Set(PanelBody::OffsetX, p.x());
    Set(PanelBody::OffsetY, p.y());
}

Tween Panel::Change(PanelBody::Measure m, double to, double seconds) {
    return Tween::To(
        *this, seconds, [=, this] { return Read(m); }, [=, this](double v) { Set(m, v); }, to);
}
Tween Panel::MoveOffset(QPointF to, double seconds) {
    return Tween::To(
        *this, seconds, [this] { return Offset(); }, [this](QPointF p) { SetOffset(p); }, to);
}
Tween Panel::ScaleTo(double to, double seconds) { return Change(PanelBody::Scale, to, seconds); }
Tween Panel::Fade(double to, double seconds) { return Change(PanelBody::Alpha, to, seconds); }

void Panel::MoveTo(SceneNode& parent, int index) {
    // Must be read before the move, since activity can depend on the parent; FollowActivity gets
    // the old state to go by.
    bool was = IsActive();
    panel.MoveTo(parent, index);
    FollowActivity(was);
}
