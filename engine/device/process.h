#pragma once
#include <QString>
#include <memory>

class QGuiApplication;

// The program as the desktop knows it. Comes before everything else of the engine, and goes after it.
// Ctrl-C and SIGTERM make the device quit; the same signal again ends the program at once.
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
