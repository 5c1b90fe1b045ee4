#pragma once
#include <QObject>

// Keeps the device dark while the desktop wants dark windows. Without a session bus it does nothing.
class DesktopTheme : public QObject {
    Q_OBJECT
public:
    DesktopTheme();

private:
    Q_SLOT void Ask();
};
