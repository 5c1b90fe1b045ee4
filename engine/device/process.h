#pragma once
#include <QString>
#include <memory>

class QGuiApplication;

// The program as the desktop knows it. Comes before everything else of the engine, and goes after it.
class Process {
public:
    Process(int& argc, char** argv, const QString& name, const QString& version);
    ~Process();

private:
    std::unique_ptr<QGuiApplication> application;
};
