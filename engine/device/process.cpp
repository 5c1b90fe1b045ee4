#include "engine/device/process.h"
#include <QGuiApplication>
#include <QStyleHints>

Process::Process(int& argc, char** argv, const QString& name, const QString& version) :
    application(std::make_unique<QGuiApplication>(argc, argv)) {
    QGuiApplication::setApplicationName(name);
    QGuiApplication::setApplicationVersion(version);
    QGuiApplication::styleHints()->setStartDragDistance(30); // scroll views measure it in canvas units
}

Process::~Process() = default;
