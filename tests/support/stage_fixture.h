#pragma once
#include <gmock/gmock.h>
#include <QDir>
#include <QFile>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include "engine/panel.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "engine/window.h"

// A window and a stage whose time the test moves, and a finger.
class StageTest : public testing::Test {
protected:
    static inline std::vector<std::string> errors; // what callbacks threw
    StageTest() {
        errors.clear();
        reportError = [](std::exception_ptr e, std::string_view where) { errors.push_back(std::string(where) + ": " + errorText(e)); };
        window.Show();
    }
    void Frames(int count = 1, double seconds = 1. / 60) {
        for (int i = 0; i < count; ++i) {
            QCoreApplication::processEvents();
            stage.Step(seconds);
        }
    }
    // A template of this text.
    QString Template(const QString& text) {
        auto path = files.filePath(QStringLiteral("T%1.qml").arg(++made));
        QFile file(path);
        if (!file.open(QFile::WriteOnly)) throw std::runtime_error("cannot write " + path.toStdString());
        file.write("import QtQuick\nimport Engine\n" + text.toUtf8());
        return path;
    }
    QPoint PointOf(Panel& panel, QPointF part = {0.5, 0.5}) {
        auto at = panel.ToCanvas({panel.Size().width() * part.x(), panel.Size().height() * part.y()});
        auto* canvas = dynamic_cast<QQuickItem*>(&stage.Top()->Body());
        return canvas->mapToScene(at).toPoint();
    }
    void Press(Panel& panel) { QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, PointOf(panel)); }

    QTemporaryDir files;
    int made = 0;
    Stage stage;
    Window window{QSize(375, 812)};
    Templates templates{window.Engine()};
};
