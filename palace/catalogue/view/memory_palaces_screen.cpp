/*
 * Shows the list of palaces under the card of the introduction lesson. Until the list has been
 * drawn once, enabling the view fetches the icons first; after that it draws at once. Draw places
 * the lesson's card, picks the palaces to list and, the first time, scrolls to where the list was
 * left. Presses lead to a palace's details, into the palace, or to the lesson.
 */
#include "palace/catalogue/view/memory_palaces_screen.h"
#include "engine/device/clock.h"
#include "learning/lessons/lesson_resume_popup_data.h"
#include "palace/catalogue/palace_screen_data.h"

namespace palace {

void MemoryPalacesScreenView::ShowPalaces(const std::vector<MemoryPalaceComponentInfo>& infos, bool devModeEnabled) {
    const auto cards = Cards<MemoryPalaceComponent>(*itemsContainer, "MemoryPalaceComponent", infos.size(), [this](auto& card) {
        BindTorvikEvent(card.onDetails, OnPalaceDetails);
        BindTorvikEvent(card.onExplore, OnPalaceExplore);
    });
    for (std::size_t i = 0; i < infos.size(); ++i) cards[i]->ShowMindPalace(*infos[i].palace, infos[i].loci, devModeEnabled);
}

void MemoryPalacesScreenView::ShowMemoryPalaceModule(const records::MemoryPalacesLesson& lessonConfig, const MemoryPalaceRoom& room,
                                                     bool isCompleted, bool isResume) {
    using enum MemoryPalaceTutorialRoomState;
    // The card is a fixed part of the screen that HideMemoryPalaceModule switches off, so it has
    // to be switched on again.
    introCard->Node().SetActive(true);
    // Comes before SetState, which takes the button's label from this configuration.
    introCard->SetLessonConfig(lessonConfig);
    introCard->SetRoomInfo(room.Id, room.Title, int(room.Items.size()));
    introCard->SetPreview(room.PreviewUrl);
    // Resuming outweighs completion: a lesson that was finished once, then started again and left,
    // shows as NotCompleted.
    introCard->SetState(isResume ? NotCompleted : isCompleted ? Completed : NotStarted);
}

void MemoryPalacesScreenMediator::OnViewEnable() {
    EventMap->Map(*View, MemoryPalacesScreenView::OnPalaceDetails, this, [this](const MemoryPalaceData* palace) {
        ScreensController->Show(ui::Screens::MemoryPalaceDetails, {palace}, ui::Transition::RightToLeft);
    });
    EventMap->Map(*View, MemoryPalacesScreenView::OnPalaceExplore, this,
                  [this](const MemoryPalaceData* palace, bool devVersion) { MemoryPalaceController->Enter(*palace, devVersion); });
    EventMap->Map(*View, MemoryPalacesScreenView::OnTutorialRoom, this, &MemoryPalacesScreenMediator::OnTutorialRoom);
    EventMap->Map(learning::LessonEvent::AttemptUpdated, this, [this](const auto&) { // on another device
        // Before the icons are there nothing needs doing, as the first Draw includes the card
        // anyway.
        if (iconsLoaded) DrawIntro();
    });
    Log.Debug("Trying to show memory palaces");
    // The icons were already fetched for this mediator, so the spinner is skipped.
    if (iconsLoaded) return DrawAndFollow();
    Log.Debug("Loading palaces icons...");
    DrawWhenFetched(palacesListPictures(*MemoryPalacesController));
}

void MemoryPalacesScreenMediator::OnViewDisable() {
    PalacePageMediator::OnViewDisable();
    // Before the first draw there is no place worth keeping, and storing it would overwrite the
    // one from last time.
    if (iconsLoaded) Place->scrolled = View->Place();
}

void MemoryPalacesScreenMediator::Draw() {
    if (!View->Enabled()) return; // the pictures have come after the user left
    // `exchange` hands back the old value: false at the first draw, which makes isNew true, and
    // true at each later one.
    const bool isNew = !std::exchange(iconsLoaded, true);
    if (isNew) Log.Debug("Palaces icons loaded.");
    Log.Debug("Showing memory palaces...");
    DrawIntro();
    std::vector<MemoryPalaceComponentInfo> infos;
    // Inactive palaces are listed for developers only; one that is coming soon is listed for
    // everybody.
    for (const auto& palace : MemoryPalacesController->Palaces())
        if (palace.Status != records::MemoryPalaceStatus::INACTIVE || IsDevMode())
            infos.push_back({&palace, MemoryPalacesController->GetPalaceLociCount(palace.Id)});
    View->ShowPalaces(infos, IsDevMode());
    // Done after the cards are in, and only once: a later redraw would otherwise pull the list
    // away from where the user has scrolled.
    if (isNew) View->SetPlace(Place->scrolled);
}

void MemoryPalacesScreenMediator::DrawIntro() {
    constexpr auto tutorial = learning::TutorialId::MemoryPalacesIntroLesson;
    const auto& intro = ConfigController->Config().MemoryPalaces.LessonIntro;
    const auto* lesson = LessonController->GetLessonMemoryPalacesIntro();
    const auto* room = MemoryPalacesController->TryGetTutorialRoom();
    // Hidden first, so that each early return below leaves no card in sight.
    View->HideMemoryPalaceModule();
    if (!intro.Enabled && !IsDevMode()) return Log.Warn("Memory Palaces intro lesson disabled");
    if (!lesson) return Log.Warn("Memory Palaces intro lesson not found");
    if (!room) return Log.Warn("Memory Palaces intro lesson room not found");

    const bool isComplete = TutorialsController->CheckCompleteOrSkipped(tutorial);
    Log.Debug(isComplete ? "Memory Palaces intro lesson was complete"
                         : "Memory Palaces intro lesson available as related tutorial wasn't complete or skipped");
    // With a limit of 3600, a lesson whose tutorial changed 4000 seconds ago stays hidden, while
    // one from 3000 seconds ago is still shown. A limit of 0 keeps the card for good.
    if (isComplete && intro.HideListItemAfterSeconds > 0) {
        const qint64 since = Clock::Now().toSecsSinceEpoch() - TutorialsController->TryGetTutorialInfo(tutorial)->ChangeTimestamp;
        if (since >= intro.HideListItemAfterSeconds) return;
    }
    View->ShowMemoryPalaceModule(intro, *room, isComplete, LessonController->CheckLessonStartedButNotComplete(*lesson));
}

void MemoryPalacesScreenMediator::OnTutorialRoom() {
    constexpr auto context = learning::LessonStartContext::MemoryPalacesList;
    const auto* lesson = LessonController->GetLessonMemoryPalacesIntro();
    if (!lesson) return Log.Error("OnTutorialRoom: Lesson Info is null!");
    if (LessonController->IsInLesson()) return; // pressed again while the server is asked
    // A lesson left halfway isn't started right away: the popup is opened with the interrupted
    // attempt and the same start context.
    if (LessonController->CheckLessonStartedButNotComplete(*lesson))
        PopupController->Open(ui::Popups::LessonResume, {LessonController->GetInterruptedLessonInfo(*lesson), context});
    else
        LessonController->Start(lesson, context);
}
}
