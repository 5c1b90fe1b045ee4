#pragma once
#include <QCoreApplication>
#include <QFileInfo>
#include <QLibrary>
#include <stdexcept>

// Libraries that the app does not link, because each would slow down every start. They are loaded when first needed, and stay.

// One of the system's: a class derives from this, and names its functions as fields.
class LateLibrary {
protected:
    LateLibrary(const char* name, int version) : library(name, version) {}

    template <class F> F Find(const char* name) {
        const auto found = library.resolve(name);
        isComplete &= found != nullptr;
        return reinterpret_cast<F>(found);
    }

    bool isComplete = true;

private:
    QLibrary library;
};

// The way into one of our own (late_library in CMake), which calls nothing of the app. Throws when it cannot be loaded.
template <class F> F& entryOfLateLibrary(const QString& builtAt, const char* entry) {
    // An installed app has the library beside it; the tests' programs lie elsewhere.
    const QString beside = QCoreApplication::applicationDirPath() + '/' + QFileInfo(builtAt).fileName();
    QLibrary library(QFileInfo::exists(beside) ? beside : builtAt);
    const auto found = library.resolve(entry);
    if (!found) throw std::runtime_error(library.errorString().toStdString());
    return *reinterpret_cast<F*>(found);
}
