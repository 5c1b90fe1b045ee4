#pragma once
#include <QString>
#include <memory>

class QGuiApplication;

// The program as the desktop knows it. Comes before everything else of the engine, and goes after it.
// Ctrl-C, SIGTERM and the end of its terminal make the device quit. Either of the first two again ends the program at once;
// the last is often told twice.
class Process {
public:
    Process(int& argc, char** argv, const QString& name, const QString& version);
    ~Process();

    // For as long as the program runs. False while another copy has the data folder.
    [[nodiscard]] bool ClaimDataFolder();

    // The program anew, in place of itself, with a further variable set.
    [[noreturn]] static void StartAgainWith(const char* variable);

private:
    std::unique_ptr<QGuiApplication> application;
    int claimedFolder = -1;
};
