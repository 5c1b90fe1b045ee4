#pragma once
#include <memory>
#include <stdexcept>
#include "engine/canvas/image.h"

class Drawing;
class Object;
class QQmlEngine;
class QQuickItem;

struct SpaceNotDrawnException : std::runtime_error {
    SpaceNotDrawnException() : runtime_error("Without OpenGL no space can be drawn") {}
};

// Draws the space under the canvas, for as long as there is one with a camera, and where the window can draw in three
// dimensions at all. It follows the nodes at the end of each frame.
class SpacePicture {
public:
    SpacePicture(QQuickItem& canvas, QQmlEngine& engine);
    ~SpacePicture();

    static void Check(); // throws SpaceNotDrawnException in a run Window::withoutOpenGL

    // What the camera sees now, without the canvas. Empty when nothing is drawn.
    static Image Still();
    static Image TurnedStill(); // what it would see with the window's width and height swapped

private:
    void Follow();
    void Open();

    static inline SpacePicture* now = nullptr;
    QQuickItem& canvas;
    QQmlEngine& engine;
    std::unique_ptr<Drawing> drawing;
    bool hasTried = false; // for this space
    std::shared_ptr<Object> life;
};
