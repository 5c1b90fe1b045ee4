#pragma once
#include <QImage>
#include <QQuaternion>
#include <QVector4D>
#include "engine/space/look.h"

class QQmlEngine;
class QQuickItem;

// What the app and its drawing library know of each other. The library calls nothing of the app.
class Drawing {
public:
    struct Eye {
        QVector3D position;
        QQuaternion rotation; // it looks along its -z
        float fieldOfView, nearest, farthest;
        bool antiAliasing;
    };
    struct Thing {
        const void* key; // the same in the next frame
        std::shared_ptr<const Mesh> mesh;
        QImage picture;
        QVector3D position, scale;
        QQuaternion rotation;
        QVector4D tint;
    };

    virtual ~Drawing() = default;
    virtual QQuickItem& Item() = 0;
    virtual void Show(const Eye& eye, const std::vector<Thing>& things) = 0;
};

// Null when Qt Quick 3D is not installed.
extern "C" Q_DECL_EXPORT Drawing* newDrawing(QQmlEngine& engine);
