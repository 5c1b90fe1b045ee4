#pragma once
#include "lesson_screens/view/playing_cards/playing_cards_queue_component.h"
#include "ui/widgets/button_lesson_action.h"

namespace lesson_screens {

// The cards are turned by hand, or by a countdown. Its clocks stand still while it is hidden.
class MemorizePhaseComponent final : public TorvikViewDispatcher {
public:
    Signal<> OnShowcaseFinished; // every card has been seen

    // intervalSeconds: how long each card is shown; 0: as long as the user likes.
    void Start(std::vector<PlayingCard> cards, int intervalSeconds, bool hasCountUpTimer);

private:
    void PostConstruct() override;
    void OnViewEnable() override;
    Routine CountTime();
    void Tick(double seconds);
    void OnCardChanged(int index);
    void ShowClocks();
    void FinishShowcase();

    Widget<PlayingCardsQueueComponent> playingCardsQueue{this, "queue"};
    Widget<Label> textCounter{this, "counter"};
    Widget<Label> textTimer{this, "countdown"};
    Widget<Label> textCountUpTimer{this, "countUp"};
    Widget<ui::ButtonLessonAction> buttonPreviousCard{this, "previous"};
    Widget<ui::ButtonLessonAction> buttonNextCard{this, "next"};
    Widget<ui::ButtonLessonAction> buttonRepeat{this, "repeat"};
    int interval = 0;
    double intervalRuntime = 0; // what is left for this card
    double secondsOnCard = 0, spentSeconds = 0;
    bool showcaseFinished = false;
};
}
