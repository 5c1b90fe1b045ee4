/*
 * Runs the part that step screens have in common, from loading to the move to the next step. A
 * press of the main button goes through ProcessAnswer to the lesson controller, whose success
 * event brings back the marks, the loss of a heart and the closing statement. In lite mode a wrong
 * answer isn't sent: it is marked here and can be tried again. The state of the step decides what
 * a button does, and isCorrectAnswer carries the judgement from sending to the reply.
 */
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "engine/scene/stage.h"
#include "lesson_screens/lesson_step_screen_event.h"
#include "services/storage/load_pictures.h"

namespace lesson_screens {

using learning::LessonEvent;
using records::LessonStepState;

void LessonStepScreenMediatorBase::PostConstruct() {
    Log.Debug("OnAwakeHandler");
    stepRuntime = LessonController->CurrentStepRuntime();
    if (!stepRuntime) throw std::logic_error("Lesson not started");
    ReadStepData();
    const auto life = weak_from_this(); // the step may outlive its screen
    stepRuntime->SetBackButtonPredicate([this, life] { return !life.expired() && BackButtonEnabled(); });
    stepRuntime->SetHeartsVisibilityPredicate([this, life] { return !life.expired() && HeartsVisible(); });
    // Mapped this early so that a change of state before the view is enabled isn't missed.
    // OnViewEnable clears it and maps it again, so it doesn't run twice.
    EventMap->Map(LessonEvent::StepStateChanged, this, &LessonStepScreenMediatorBase::OnStepStateChanged);
    OnAwake();
}

void LessonStepScreenMediatorBase::OnViewEnable() {
    Log.Debug("OnEnabledHandler");
    EventMap->UnmapAll();
    StepView().SetDefaultState();
    if (IsAnswered()) StepView().SetMainButtonActive(true); // the sheet that led on may be gone
    // A completed step can be looked at again, but lesson events no longer concern it. Its buttons
    // are still mapped below.
    if (!IsCompleted()) MapLessonEvents();
    EventMap->Map(StepView(), LessonStepScreenView::OnMainButton, this, &LessonStepScreenMediatorBase::OnMainButton);
    EventMap->Map(StepView(), LessonStepScreenView::OnCorrectStatementButton, this,
                  &LessonStepScreenMediatorBase::OnCorrectStatementButton);
    // Polled once per frame, since popups, other screens and loading can each change who should
    // have the keys.
    frames.Add(Stage::Now().OnLateUpdate, {this, [this](double) { UpdateKeys(); }});
    OnEnabled();
    if (IsCompleted() && ShowsCorrectStatement() && HideCorrectStatementOnEnabled()) StepView().HideCorrectStatement(false);
}

void LessonStepScreenMediatorBase::OnViewDisable() {
    Log.Debug("OnDisabledHandler");
    // Leaves nothing mapped, not even the step state. OnViewEnable sets up what is needed again.
    EventMap->UnmapAll();
    frames.RemoveAll();
    OnDisabled();
}

void LessonStepScreenMediatorBase::PreDestroy() {
    Log.Debug("OnDestroyedHandler");
    OnDestroyed();
}

// These events name no step, and a screen that slides out still hears those of the next one.
template <class... Ts>
void LessonStepScreenMediatorBase::MapWhileCurrent(const Event<Ts...>& event, void (LessonStepScreenMediatorBase::*handler)()) {
    // The current step is compared when the event fires, not when it is mapped. The event's
    // arguments are dropped, as the handlers take none.
    EventMap->Map(event, this, [this, handler](const auto&...) {
        if (LessonController->CurrentStep() == &Step()) (this->*handler)();
    });
}

void LessonStepScreenMediatorBase::MapLessonEvents() {
    using Self = LessonStepScreenMediatorBase;
    // This event and the auto-continue one carry their step, so those handlers check it themselves
    // and need no MapWhileCurrent.
    EventMap->Map(LessonEvent::StepStateChanged, this, &Self::OnStepStateChanged);
    EventMap->Map(LessonEvent::StepAutoContinueRequested, this, &Self::OnStepAutoContinueRequested);
    EventMap->Map(LessonEvent::NextStepSet, this, &Self::OnNextStepSet);
    // Sending an answer and asking for the next step share one start handler, and their failures
    // and the cancel share another.
    MapWhileCurrent(LessonEvent::AnswerStep, &Self::OnRequestStart);
    MapWhileCurrent(LessonEvent::AnswerStepSuccess, &Self::OnSendAnswerSuccess);
    MapWhileCurrent(LessonEvent::AnswerStepFail, &Self::OnRequestFail);
    MapWhileCurrent(LessonEvent::NextStep, &Self::OnRequestStart);
    MapWhileCurrent(LessonEvent::NextStepCancel, &Self::OnRequestFail);
    MapWhileCurrent(LessonEvent::NextStepFail, &Self::OnRequestFail);
}

bool LessonStepScreenMediatorBase::HeartsVisible() const { return !Step().IsInfoStep() && !IsInLiteMode() && !IsCompleted(); }

void LessonStepScreenMediatorBase::Ready() {
    // A second call is logged and dropped, so the state isn't set back from a later one such as
    // Answered.
    if (IsReady()) return Log.Error("Attempt to set a ready step as ready");
    LessonController->SetStepState(*stepRuntime, LessonStepState::Ready);
}

void LessonStepScreenMediatorBase::Finished() {
    if (IsFinished()) return Log.Error("Attempt to set a finished step as finished");
    LessonController->SetStepState(*stepRuntime, LessonStepState::Finished);
}

void LessonStepScreenMediatorBase::LoadPictures(const QStringList& urls, const Callback<>& onLoaded) {
    StepView().ShowLoading();
    // The pictures themselves aren't passed on; onLoaded just learns that the load is over. It
    // runs before the loading state is hidden, so what it sets up is in place first. While
    // isFilling is set, the loading state stays.
    services::loadPictures(*StorageController, urls, this, [this, onLoaded](const std::vector<Image>&) {
        onLoaded();
        if (!isFilling) StepView().HideLoading();
    });
}

void LessonStepScreenMediatorBase::OnStepStateChanged(const records::LessonStep* step, LessonStepState state) {
    // The event is heard for other steps too, for instance during a change of screens.
    if (step != &Step()) return;
    Log.Debug("OnStepStateChanged: {0}, {1}", step->StepType, state);
    // Done on each change while the step counts as ready, and before the handler for the new
    // state.
    if (IsReady()) StepView().Ready();
    switch (state) {
        case LessonStepState::Ready:
            return OnReady();
        case LessonStepState::Finished:
            return OnFinished();
        case LessonStepState::Answered:
            return OnAnswered();
        case LessonStepState::Completed:
            return OnCompleted();
        default:
            throw std::out_of_range("state");
    }
}

// An answer may go out by itself, with the button hidden or disabled. From then on that is the only way ahead.
void LessonStepScreenMediatorBase::OnAnswered() {
    StepView().SetMainButtonKind(LessonButtonKind::Continue);
    if (!ShowsCorrectStatement()) StepView().SetMainButtonActive(true); // else a hidden one would blink before the sheet
    // Comes after the change of kind, so the button can't be pressed under its old label.
    StepView().SetMainButtonEnabled(true);
}

void LessonStepScreenMediatorBase::OnStepAutoContinueRequested(const records::LessonStep* step) {
    if (step != &Step()) return;
    Log.Debug("OnStepAutoContinueRequested: {0}", step->StepType);
    // An open question has to go first, or a late yes to it would process the answer a second
    // time.
    WithdrawQuestion();
    // With an answer already accepted there is nothing left to send, so the request just ends
    // here.
    if (!IsAnswered()) ProcessAnswer();
}

// The keys follow what lies in front, and come back to the answer after a popup, the menu or a wrong try.
void LessonStepScreenMediatorBase::UpdateKeys() {
    using enum LessonStepScreenView::Keys;
    auto& view = StepView();
    // Before the step is ready, under another screen or behind a popup, this screen takes no keys.
    if (!IsReady() || !StepScreens->CheckScreenIsOnTop(view) || PopupController->HasOpenPopups()) return view.GiveKeysTo(Elsewhere);
    // Once answered, loading or showing the statement, the keys work the page. Otherwise they go
    // to the answer fields.
    view.GiveKeysTo(IsAnswered() || view.IsInLoadingState() || view.IsCorrectStatementShown() ? Page : Answer);
}

// The blocker holds back touches, but not the keys that press a button.
void LessonStepScreenMediatorBase::OnMainButton() {
    Log.Debug("OnMainButton");
    if (!IsReady() || StepView().IsInLoadingState()) return;
    // The order of these checks matters: after an answer the button means "go on", even if inputs
    // were left empty.
    if (IsAnswered()) return LessonController->NextStep();
    if (StepView().AllInputsFilled()) return ProcessAnswer();
    // Unfilled inputs need a yes first, which then calls ProcessAnswer. The question is held
    // weakly, as the popup may close by itself.
    question = ProceedQuestion::Ask(*PopupController, {this, &LessonStepScreenMediatorBase::ProcessAnswer});
}

void LessonStepScreenMediatorBase::WithdrawQuestion() {
    // The member is emptied before Withdraw is called, so a second call finds nothing to withdraw.
    if (const auto asked = std::exchange(question, {}).lock()) asked->Withdraw();
}

void LessonStepScreenMediatorBase::ProcessAnswer() {
    // Comes before the answer is read, so that a gesture still going on can't change it
    // afterwards.
    StepView().FinishGesture();
    StepView().BlockInput(true); // when the time runs out a list or the keyboard may be open, and the marks must be for what is sent
    const auto answer = GetAnswer();
    // Sent for a wrong answer in both modes, before the ways part.
    if (!answer.isCorrect) EventMap->Dispatch(LessonStepScreenEvent::IncorrectAnswer);
    // Right answers are sent in both modes. A wrong one in lite mode stays here, so the step
    // remains unanswered and OnCorrectStatementButton can offer another try.
    if (answer.isCorrect || !IsInLiteMode()) return SendAnswer(answer);
    isCorrectAnswer = false;
    StepView().ValidateAnswers(false);
    ShowCorrectStatement();
}

void LessonStepScreenMediatorBase::SendAnswer(const JudgedAnswer& answer) {
    // Must be set before the call, because the success event doesn't bring the judgement with it.
    isCorrectAnswer = answer.isCorrect;
    LessonController->AnswerStep(answer.value);
}

void LessonStepScreenMediatorBase::AnswerByItself() {
    ProcessAnswer();
    CoroutineProvider->StartCoroutine(this, [this]() -> Routine {
        co_await Seconds(0.3); // before that it would blink
        // Gives a way to send again if no reply has come by then. After a reply the button is left
        // to OnAnswered.
        if (!IsAnswered()) StepView().SetMainButtonActive(true);
    });
}

void LessonStepScreenMediatorBase::OnSendAnswerSuccess() {
    // The flag is false in lite mode here, as it is for a wrong lite answer in ProcessAnswer.
    StepView().ValidateAnswers(!IsInLiteMode());
    if (!isCorrectAnswer) {
        // ProcessAnswer keeps wrong lite answers from being sent, so one here means that the flow
        // was broken. The check comes before a heart is taken.
        if (IsInLiteMode()) throw std::logic_error("Incorrect answer sent to the server for a lite mode step?!");
        HeartsController->DeductHeart();
    }
    // Without a statement there is no button to wait for, so the lesson moves on at once.
    if (!ShowsCorrectStatement()) return LessonController->NextStep();
    StepView().SetDefaultState();
    ShowCorrectStatement();
}

CorrectStatement LessonStepScreenMediatorBase::GetCorrectStatement(bool correct, bool lite) const {
    return {GetCorrectStatementTitle(correct), GetCorrectStatementText(correct), GetCorrectStatementButtonLabel(correct, lite)};
}

void LessonStepScreenMediatorBase::ShowCorrectStatement() {
    // A subclass may leave a part blank. Text of nothing but spaces counts as blank too, and the
    // usual words take its place.
    const auto orElse = [](const QString& own, const QString& usual) { return own.trimmed().isEmpty() ? usual : own; };
    const bool correct = isCorrectAnswer;
    const auto own = GetCorrectStatement(correct, IsInLiteMode());
    const auto title = orElse(own.title, correct ? "Well done!" : "Almost there.");
    const auto text =
        orElse(own.text, correct ? "Incredible result! Keep it up!" : "With some practice you will be able to do the task flawlessly.");
    // The label follows what the button will do: a wrong lite answer leads back to the step, the
    // other cases lead on.
    const auto buttonLabel = orElse(own.buttonLabel, !correct && IsInLiteMode() ? "Try Again" : "Continue");
    StepView().ShowCorrectStatement(title, text, buttonLabel, correct);
}

void LessonStepScreenMediatorBase::OnCorrectStatementButton() {
    Log.Debug("OnCorrectStatementButton");
    // The keys can press this button while a request is running, so a second press must not ask
    // for the next step again.
    if (StepView().IsInLoadingState()) return;
    // An accepted answer, right or wrong, leads on. What follows is for a wrong try in lite mode.
    if (IsAnswered()) return LessonController->NextStep();
    StepView().HideCorrectStatement(true);
    StepView().HideWrongAnswersValidation();
    // Undoes the block set in ProcessAnswer, without which the new try couldn't be entered.
    StepView().BlockInput(false);
    // Comes last, so that opening the input again doesn't undo the lock on what was right.
    StepView().LockCorrectAnswers();
}
}
