#pragma once

namespace ui {

// Keeps touches from the whole window while something must not be interrupted. Blocks are counted: each needs its own end.
class IInputController {
public:
    virtual ~IInputController() = default;
    virtual bool IsInputEnabled() const = 0;
    virtual bool IsMultiTouchEnabled() const = 0;
    virtual void EnableInput() = 0; // one too many does no harm
    virtual void DisableInput() = 0;
    virtual void EnableMultiTouch() = 0;
    virtual void DisableMultiTouch() = 0;
};
}
