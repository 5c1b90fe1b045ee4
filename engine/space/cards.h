#pragma once
#include <map>
#include "engine/space/space_node.h"

// Paints what cards show, each picture once for all nodes of the space. Sizes are in metres.
class Cards final : public SpaceBehaviour {
public:
    struct TextStyle {
        double height = 0.1; // of a line
        double maxWidth = 0; // a wider text shrinks; 0: never
        Color plate{0, 0, 0, 0};
    };

    // All are white, for the look's tint to colour, on their plate.
    static Look Text(const QString& text, const TextStyle& style);
    static Look Ring(double diameter, Color plate);
    static Look Icon(const QString& name, double diameter, Color plate); // one of content/icons, on a round plate
    static Look Arrow(double width);                                     // points down

private:
    template <class Paint> static Image Painted(const QString& key, QSize size, Paint paint);
    std::map<QString, Image> painted;
};
