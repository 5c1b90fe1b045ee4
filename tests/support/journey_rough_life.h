#pragma once
#include <QJsonObject>
#include <random>
#include "tests/support/journey_palace_step.h"

// A life with a network that comes and goes, as a seed decides.
class RoughLife : public Journey {
public:
    // With these prices the balance tells what it is made of.
    static constexpr int lociForALesson = 100, lociForADay = 1, lociForARecall = 1, firstHearts = 90;
    static constexpr int lessonCount = 20;
    static QByteArray ShortLessons(); // a module whose lessons have one question, with the right option first
    QString NextShortLesson() const;  // the first that the user has not completed

    RoughLife(const QString& contentFolder, int seed, int firstLoci = 0);
    RoughLife(const RoughLife& first, SecondDeviceOf user);

    int Roll(int sides) { return int(random() % sides); }
    void SetNetwork(backend::Switches switches);
    void ChangeNetwork();
    void ComeBack(); // through the popups about a network that is still away, to the first screen

    // From a tab of the main menu or a page below it.
    void OpenTab(const QString& button);
    void OpenTownHouse();
    void OpenNotes(); // of the cloakroom
    static QString Note(int locus) { return QString("locus#%1 > note").arg(locus); }
    void OpenPegList();
    void EditPegWord(const QString& shown, const QString& own); // in that list, short of the Return key
    void RecallUpToTheLastObject();                             // in the cloakroom; that one is a tap on `lastObject`
    static constexpr const char* lastObject = "InventoryPopup > Penguin";

    TownHouseWalk walk{*this};

private:
    const QJsonObject prices;
    std::mt19937 random;
};
