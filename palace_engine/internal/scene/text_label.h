#pragma once
#include "engine/space/cards.h"

namespace palace_engine {

// A text as its node's card. Its colour is the look's tint.
class TextLabel final : public SpaceBehaviour {
public:
    Cards::TextStyle style;
    void SetText(const QString& text);
};
}
