/*
 * Declares the flash card step as a view and its mediator. The view owns the sorting, keeps the
 * result for each card and announces an empty queue through an event. The mediator supplies the
 * cards from the step's data, listens for that event and has the answer sent without a press of
 * the main button.
 */
#pragma once
#include "lesson_screens/view/flash_cards/flash_cards_queue_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/cards_and_maps.h"

namespace lesson_screens {

class LessonFlashCardsScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<> OnQueueEmpty{type<LessonFlashCardsScreenView>, "OnQueueEmpty"};

    void Initialize(const std::vector<FlashCardData>& cards, bool tutorial);
    bool IsQueueEmpty() const { return cardsQueue->CardsCount() == 0; }

    JudgedAnswer GetAnswer() const override; // for each card, whether it was known
    void BlockInput(bool block) override;

private:
    // The usual round is Question, Turning, Turned, then Moving and Question again; Dragged lies
    // between Turned and Moving when a finger does the sorting.
    enum class TopCard { Question, Turning, Turned, Dragged, Moving };

    void OnViewEnable() override;
    void SetTopCard(TopCard to);
    void Flip();
    void OnDragBegin(const TouchArea::Touch& touch);
    void OnDragging(const TouchArea::Touch& touch);
    void OnDragEnd(const TouchArea::Touch& touch);
    void ShowGradients(double dragDeltaX);
    void Sort(SwipeDirection direction);

    Widget<FlashCardsQueueComponent> cardsQueue{this, "cards"};
    Widget<Label> textCardsLeft{this, "counter"};
    Widget<Button> buttonFlip{this, "flip"};
    Widget<Button> buttonLeft{this, "left"};
    Widget<Button> buttonRight{this, "right"};
    Widget<Panel> gradientLeft{this, "gradientLeft"};
    Widget<Panel> gradientRight{this, "gradientRight"};
    Widget<Panel> objectEmptyQueue{this, "empty"};
    // One entry per card given at the start. Cards that come back in a tutorial reuse theirs, so
    // the size remains the total.
    std::vector<records::FlashCardAnswerOption> answer;
    TopCard topCard = TopCard::Question;
    // In canvas coordinates, and meaningful once a drag has begun; the offset of the card is
    // measured from here.
    QPointF startDragPos;
    bool isTutorial = false;
    bool isBlocked = false;
};

class LessonFlashCardsScreenMediator final
    : public LessonStepScreenMediator<LessonFlashCardsScreenView, records::LessonStepDataFlashCards> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    void OnEnabled() override;
    void OnQueueEmpty();
    void OnFinished() override { AnswerByItself(); }
};
}
