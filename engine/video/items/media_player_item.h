/*
 * Draws the latest film picture in Qt Quick's scene graph. ShowPicture keeps the picture and asks
 * for a repaint, and updatePaintNode then builds a new image node with a texture made from it.
 * While the picture is null, nothing is drawn.
 */
#pragma once
#include <QQuickWindow>
#include <QSGImageNode>
#include "engine/canvas/items/scene_item.h"
#include "engine/video/media_player.h"

// The picture fills it and is cropped. For the whole picture, a template gives it the film's `aspect`.
class MediaPlayerItem : public ItemOf<MediaPlayer> {
    Q_OBJECT
    QML_NAMED_ELEMENT(MediaPlayer)
    Q_PROPERTY(double aspect READ Aspect NOTIFY changed)
    Q_PROPERTY(double time READ CurrentTime)
    Q_PROPERTY(bool playing READ IsPlaying)
public:
    explicit MediaPlayerItem(QQuickItem* parent = nullptr) : ItemOf(parent) { setFlag(ItemHasContents); }

private:
    // In device pixels, for the player to pass on to its stream: 400 by 225 at a ratio of 2 gives
    // 800 by 450. Empty without a window.
    QSize PictureSize() const final {
        return window() ? (mapRectToScene(boundingRect()).size() * window()->effectiveDevicePixelRatio()).toSize() : QSize();
    }

    void ShowPicture(const QImage& picture) final {
        shown = picture;
        update();
    }

    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) final {
        delete old; // with its texture
        if (shown.isNull()) return nullptr;
        auto* node = window()->createImageNode();
        node->setTexture(window()->createTextureFromImage(shown));
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
        node->setSourceRect(shown.rect());
        node->setRect(boundingRect());
        return node;
    }

    void geometryChange(const QRectF& now, const QRectF& before) final {
        ItemOf::geometryChange(now, before);
        // The node keeps its old rectangle until it is rebuilt.
        update();
    }

    QImage shown;
};
