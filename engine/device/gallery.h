#pragma once
#include <QString>
#include "framework/core/callback.h"

// The system's picker for the user's own pictures.
class IGallery {
public:
    virtual ~IGallery() = default;
    // Answers once, in a later frame, with the file's path; with an empty one when nothing was picked.
    virtual void PickImage(const QString& title, const QString& mimeType, const Callback<QString>& onPicked) = 0;
};
