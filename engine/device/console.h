#pragma once
#include <QString>
#include <functional>

// Where every printed line goes: to standard error, and back to whoever listens. Any thread may print.
class Console {
public:
    enum class Kind { Error, Assertion, Warning, Message, Exception };
    struct Line {
        Kind kind;
        QString text;
        QString trace; // where it happened, when that is known
        // An error that nobody caught, or a mistake in a template.
        bool IsFault() const { return kind == Kind::Exception || (kind == Kind::Warning && text.contains(u".qml:")); }
    };
    static void Print(Kind kind, const QString& text, const QString& trace = {});
    // From here on Qt's and QML's messages and what reportError gets are printed here.
    static void Capture();
    static void SetQuiet(bool quiet); // nothing to standard error

    // Hears each line on the thread that printed it, one line at a time, for as long as it lives.
    class Listener {
    public:
        explicit Listener(std::function<void(const Line&)> hear);
        Listener(const Listener&) = delete;
        ~Listener();

    private:
        friend class Console;
        std::function<void(const Line&)> hear;
    };
};
