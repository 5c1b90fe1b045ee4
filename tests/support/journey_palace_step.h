#pragma once
#include "tests/support/journey_lessons.h"

// What a journey does in the town house.
class TownHouseWalk {
public:
    explicit TownHouseWalk(Journey& j) : journey(j) {}

    void OpenItsPage(); // from a tab of the main menu
    void Enter();       // likewise
    void Until(const QString& what, const std::function<bool()>& isMet); // lets time pass
    void WaitForTheControls();
    void WalkTo(double x, double z);
    void WalkInto(const QString& room); // from the hall or from its door
    static QStringList ObjectsOf(const QString& room);

    void Place(int spot, const QString& object); // by tapping the spot; from 1
    void Recall(const QString& room, int fromSpot = 1);
    int ClosePopups(); // those that a mistake or a recall brings; gives the loci that re-recall has paid

private:
    Journey& journey;
};
