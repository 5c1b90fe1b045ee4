/*
 * Runs the frame around a step's content: header, main button, touch blocker, statement sheet,
 * keys and the slide between screens. The loading flag and the button kind are kept apart and only
 * merged in UpdateMainButton, so a kind set during a request shows once it ends. Presses leave as
 * events for others to act on. GiveKeysTo decides whether the page, the typing or neither gets the
 * keys, and Enter from the typing ends in the same click as a tap on the main button.
 */
#include "lesson_screens/view/shell/lesson_step_screen_view.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void LessonStepScreenView::OnEnable() {
    if (!Initialized()) return;
    BindTorvikEvent(buttonLesson->onClick, OnMainButton);
    // The sheet outlives a disable but its bindings may not, so they are renewed here; a sheet
    // made later is bound by MakeSheet.
    if (sheet) BindSheet();
    BindTorvikEvent(typing->OnChanged, &LessonStepScreenView::UpdateMainButtonLook);
    BindTorvikEvent(typing->OnDone, &LessonStepScreenView::PressMainButton);
    GiveKeysTo(Keys::Elsewhere);
    UpdateMainButton();
    ScreenViewCanvas::OnEnable();
}

void LessonStepScreenView::SetHeader(const QString& question, const QString& instruction) {
    textQuestion->SetText(question);
    textQuestion->SetActive(!question.trimmed().isEmpty());
    textInstruction->SetText(instruction);
    textInstruction->SetActive(!instruction.trimmed().isEmpty());
}

void LessonStepScreenView::Ready() {
    // Only the first call acts. With a request under way the blocker stays on, and SetDefaultState
    // lifts it.
    if (!std::exchange(isReady, true)) raycastBlocker->SetActive(isInLoadingState);
}

void LessonStepScreenView::SetLoadingState() {
    if (std::exchange(isInLoadingState, true)) return;
    raycastBlocker->SetActive(true);
    if (sheet) sheet->SetLoadingState();
    UpdateMainButton();
}

void LessonStepScreenView::SetDefaultState() {
    if (!std::exchange(isInLoadingState, false)) return;
    raycastBlocker->SetActive(false);
    if (sheet) sheet->SetDefaultState();
    UpdateMainButton();
}

void LessonStepScreenView::SetMainButtonKind(LessonButtonKind kind, const QString& customLabel) {
    mainButtonKind = kind;
    mainButtonLabel = customLabel;
    UpdateMainButton();
}

void LessonStepScreenView::UpdateMainButton() {
    buttonLesson->SetKind(isInLoadingState ? LessonButtonKind::Loading : mainButtonKind, mainButtonLabel);
}

void LessonStepScreenView::SetMainButtonEnabled(bool on) {
    buttonLesson->SetInteractable(on);
    UpdateMainButtonLook();
}

void LessonStepScreenView::UpdateMainButtonLook() {
    // While typing goes on, IsInteractable still tells the state from before the edit, so the look
    // comes from the forecast instead. This changes the look alone: PressMainButton still asks
    // IsInteractable.
    buttonLesson->Item().SetProperty("usable", typing->IsUnderWay() ? MainButtonEnabledAfterEdit() : buttonLesson->IsInteractable());
}

// Until it can be pressed, the typing goes on.
void LessonStepScreenView::PressMainButton() {
    // An index below 0 means nothing is chosen yet, so Enter opens the list and presses nothing.
    if (listAmongFields && listAmongFields->Index() < 0) return listAmongFields->SetOpen(true);
    if (!buttonLesson->Enabled() || !buttonLesson->IsInteractable()) return typing->Start();
    Rect().SetProperty("focus", true);
    buttonLesson->onClick();
}

Tween LessonStepScreenView::PlayShowTween(ui::Transition transition) {
    if (StepScreens->CheckScreenIsActive(ui::Screens::Loading)) return {};
    Rect().MoveToFront(); // also on the way back: of two headers, that of the coming step is seen
    auto slide = ScreenViewCanvas::PlayShowTween(transition);
    // Done once at the start as well, so that the header does not wait for the tween's first step
    // to be in place.
    HoldHeader();
    return slide.OnStep([this] { HoldHeader(); });
}

Tween LessonStepScreenView::PlayHideTween(ui::Transition transition) {
    return ScreenViewCanvas::PlayHideTween(transition).OnStep([this] { HoldHeader(); });
}

void LessonStepScreenView::ResetTweenProperties() {
    ScreenViewCanvas::ResetTweenProperties();
    // HoldHeader may have left a counter-shift from a slide that did not run to its end.
    header->SetOffset({});
}

bool LessonStepScreenView::IsNextToAnotherStep() const {
    return std::ranges::any_of(Node().Parent()->Children(), [this](const SceneNode* node) {
        return node != &Node() && node->IsActive() && node->Get<LessonStepScreenView>();
    });
}

void LessonStepScreenView::HoldHeader() {
    const auto from = Rect().Offset();
    // The header moves against its screen: with the screen at x = 300 it gets -300 and stands
    // still. With no other active step beside it, it gets zero and slides along.
    header->SetOffset(IsNextToAnotherStep() ? -from : QPointF());
}

void LessonStepScreenView::GiveKeysTo(Keys to) {
    if (std::exchange(keys, to) == to) return;
    Rect().SetProperty("wantsKeys", to != Keys::Elsewhere); // back, when what has them goes
    if (to == Keys::Answer) {
        Rect().LayOut();
        typing->Follow(AnswerFields());
        typing->Start();
    } else {
        typing->Stop(to == Keys::Elsewhere);
    }
    // A field that is still selected keeps the focus; otherwise the page takes it, unless the keys
    // go elsewhere.
    const bool isTyping = std::ranges::any_of(AllFields(), &InputField::IsSelected);
    Rect().SetProperty("focus", to != Keys::Elsewhere && !isTyping);
}

void LessonStepScreenView::PassKeysOnFrom(DropDown& list) {
    listAmongFields = &list;
    BindTorvikEvent(list.OnHide, [this, &list] {
        // Continue comes last because it moves the typing on: it is tried only if the keys are
        // still with the answer and something is chosen. When it returns false, the page takes the
        // focus.
        if (keys == Keys::Answer && list.Index() >= 0 && !typing->Continue()) Rect().SetProperty("focus", true);
    });
}

void LessonStepScreenView::ShowCorrectStatement(const QString& header, const QString& message, const QString& buttonLabel, bool positive) {
    if (!sheet) MakeSheet();
    sheet->Show(header, message, buttonLabel, positive);
}

void LessonStepScreenView::HideCorrectStatement(bool animate) {
    if (sheet) sheet->Hide(animate);
}

void LessonStepScreenView::MakeSheet() {
    sheet = ui::makeChild(*statement, "LessonPopupComponent").GetAwake<LessonPopupComponent>();
    BindSheet();
}

void LessonStepScreenView::BindSheet() {
    BindTorvikEvent(sheet->onClick, OnCorrectStatementButton);
    BindTorvikEvent(sheet->onOpen, &LessonStepScreenView::OnPopupOpened);
    BindTorvikEvent(sheet->onClose, &LessonStepScreenView::OnPopupClosed);
}
}
