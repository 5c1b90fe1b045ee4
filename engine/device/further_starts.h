#pragma once
#include <QLocalServer>

// Starting the app while it runs calls the copy that runs to the front, and hands it the link. Made by that copy, which takes
// them for as long as this lives.
class FurtherStarts {
public:
    FurtherStarts();
    // False when no copy has taken it: one may be just starting, or ending.
    static bool HandOver(const QString& link);

private:
    void Receive();
    QLocalServer door;
};
