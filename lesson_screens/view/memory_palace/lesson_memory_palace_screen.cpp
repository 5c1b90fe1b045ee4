/*
 * Takes the learner from a lesson step into a memory palace and back, and turns the visit into an
 * answer. OnAwake finds the palace and waits until the screen is shown before entering it.
 * Loading, the turn to landscape and a fade then lead to Ready; ExitPalace leaves, and the
 * engine's exit event leads to Finished. The listeners of the visit sit in VisitMap, which is
 * emptied when the visit ends or fails. awaitedLoads holds a bit for each load still out, and
 * OnLoaded goes on when none is left.
 */
#include "lesson_screens/view/memory_palace/lesson_memory_palace_screen.h"
#include "engine/device/device.h"
#include "engine/space/space_picture.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/hud_event.h"
#include "palace/visit/popup_data.h"
#include "ui/input/input_commands.h"
#include "ui/orientation/update_available_orientations_command.h"
#include "ui/popups/generic_popup_data.h"

namespace lesson_screens {

JudgedAnswer judgeRecall(int lociCount, int mistakesCount) {
    // The first value is the share of loci without a mistake, kept from going below 0: 8 loci with
    // 2 mistakes give 0.75, and 3 loci with 5 mistakes give 0. No loci give 0 instead of a
    // division by zero.
    return {lociCount > 0 ? std::max(double(lociCount - mistakesCount) / lociCount, 0.) : 0., mistakesCount == 0};
}

void LessonMemoryPalaceScreenMediator::OnAwake() {
    View->SetHeader({});
    View->SetMainButtonActive(false);
    View->SetBottomElements(BottomElements::Loading, true);
    const auto& palaces = MemoryPalacesController->Palaces();
    const auto palace = std::ranges::find(palaces, StepData.PalaceAlias, &records::MemoryPalaceData::Alias);
    if (palace == palaces.end()) {
        Log.Error("Palace not found. Alias: {0}", StepData.PalaceAlias);
        return OfferToQuit("Memory Palace not found. Please try again later.");
    }
    View->SetPalaceInfo(*palace, StepData.LoadingMessage);
    // Not while the screen slides in: that would stutter, and a palace that is there by then turns the picture unasked.
    VisitMap->Map(ui::ScreenEvent::Shown, this, [this, entered = &*palace, mode = ModeInfo()](const ui::ScreenBase* screen) {
        // The event comes for other screens too, and those must not start the visit.
        if (screen != &ui::Screens::LessonMemoryPalace) return;
        VisitMap->UnmapAll();
        // The listeners are in place before CustomEnter, so progress or a failure reported during
        // that call is not missed.
        FollowTheVisit();
        MemoryPalaceController->CustomEnter(*entered, mode, StepData.roomsAliases, false);
        if (IsIntroduction()) PreloadVoiceovers();
    });
}

palace_engine::MemoryPalaceModeInfo LessonMemoryPalaceScreenMediator::ModeInfo() const {
    using enum records::MemoryPalaceStepMode;
    using palace_engine::MemoryPalaceMode;
    // OnAwake calls this while it builds its handler, so a step without a mode fails there and not
    // when the screen is shown.
    if (StepData.Mode == None) throw std::out_of_range("mode");
    constexpr double withoutEnd = 999;
    const auto& config = ConfigController->Config().MemoryPalaces;
    // An introduction takes the scale from the configuration and a recreation with a timer takes
    // the step's own multiplier; the remaining modes get withoutEnd.
    const double timeScale = IsIntroduction()                                    ? config.DefaultObservationTimeScaleFactor
                             : StepData.Mode == SEQUENTIAL_RECREATION_WITH_TIMER ? StepData.timeMultiplier
                                                                                 : withoutEnd;
    return palace_engine::MemoryPalaceModeInfo(IsIntroduction() ? MemoryPalaceMode::Exploration : MemoryPalaceMode::Sequential)
        .SetObservationTimeScaleFactor(float(timeScale))
        .SetMovePlayerOnModeSwitch(!config.NoPlayerTeleportWhenPossible)
        .SetPalaceIndexing(false);
}

void LessonMemoryPalaceScreenMediator::FollowTheVisit() {
    using Events = palace_engine::MemoryPalaceEngineEvent;
    using Self = LessonMemoryPalaceScreenMediator;
    VisitMap->Map(Events::PalaceEnterProgress, this, [this](const AssetBundleInfo::Ptr& bundle) { View->UpdateLoadingProgress(*bundle); });
    VisitMap->Map(Events::PalaceEnterComplete, this, [this] { OnLoaded(Palace); });
    VisitMap->Map(Events::PalaceEnterFail, this, &Self::OnPalaceEnterFail);
    VisitMap->Map(Events::PalaceExitStart, this, [this] { Popups->CloseAll(true); });
    VisitMap->Map(Events::PalaceExitComplete, this, &Self::OnPalaceExitComplete);
    VisitMap->Map(DeviceEvent::ScreenOrientationChanged, this, [this](DeviceScreenOrientation) {
        if (waitingForLandscape && Device::Now().Profile().IsLandscape()) OnLandscaped();
    });
    // An introduction ends with its tutorial and needs no counting, so it leaves here. The other
    // modes end with the HUD's message and gather the mistakes and loci that GetAnswer uses.
    if (IsIntroduction())
        return VisitMap->Map(learning::TutorialEvent::Finished, this, [this](learning::TutorialId id) {
            if (id == learning::TutorialId::Recreation) ExitPalace();
        });
    VisitMap->Map(palace::HUDEvent::OnCompleteModeWithMessageCompleted, this, [this](const auto&...) { ExitPalace(); });
    VisitMap->Map(Events::WrongItemNotPlaced, this, [this](const auto&...) { ++mistakesCount; });
    // The loci are added room by room, as each is completed.
    VisitMap->Map(Events::RecreateSequentialActiveRoomComplete, this,
                  [this](const QString& room, bool) { totalLociCount += Engine->GetRoomLociCount(room); });
}

// The HUD plays them from the cache, and waits by itself, with a way past, for what a slow line has not brought by then.
void LessonMemoryPalaceScreenMediator::PreloadVoiceovers() {
    const auto& voice = ConfigController->Config().MemoryPalaces.LessonIntroVoiceover;
    QStringList clips{voice.InTheHallAudioUrl, voice.InTheRoomAudioUrl, voice.OnCompleteAudioUrl};
    QStringList subtitles{voice.InTheHallSubtitlesUrl, voice.InTheRoomSubtitlesUrl, voice.OnCompleteSubtitlesUrl};
    for (auto* urls : {&clips, &subtitles}) {
        // Empty and repeated addresses are dropped, so that Media is asked once for each file.
        urls->removeAll(QString());
        urls->removeDuplicates();
    }
    constexpr double patience = 5;
    // The bits are set before the requests, so a reply that comes at once finds its own bit and
    // can clear it.
    awaitedLoads |= Voices | Subtitles;
    Media->Get<AudioClip>(clips, {this, [this](const services::StorageRequestResults<AudioClip>&) { OnLoaded(Voices); }});
    Media->Get<QString>(subtitles, {this, [this](const services::StorageRequestResults<QString>&) { OnLoaded(Subtitles); }});
    // When patience runs out, both bits are cleared whether or not the files have come. A later
    // reply finds its bit gone, and OnLoaded ignores it.
    AsyncResolver->DelayedCall({this, [this] { OnLoaded(Voices | Subtitles); }}, patience);
}

void LessonMemoryPalaceScreenMediator::OnLoaded(int loads) {
    // A load that was already ticked off ends here, which keeps the steps below from running
    // twice. If Palace arrives while Voices and Subtitles are out, its bit goes and the method
    // waits for the other two.
    if (!(awaitedLoads & loads)) return;
    awaitedLoads &= ~loads;
    if (awaitedLoads) return;
    // A tablet, or a device already held in landscape, goes on at once. Others see a hint and go
    // on when they are turned or when the timeout passes, so a device that is never turned does
    // not hold up the lesson.
    if (DeviceController->IsTablet() || Device::Now().Profile().IsLandscape()) return OnLandscaped();
    View->SetBottomElements(BottomElements::OrientationHint, false);
    waitingForLandscape = true;
    orientationChangeCall = AsyncResolver->DelayedCall({this, &LessonMemoryPalaceScreenMediator::OnLandscaped},
                                                       ConfigController->Config().Features.MemoryPalaceOrientationChangeTimeout);
}

void LessonMemoryPalaceScreenMediator::OnLandscaped() {
    waitingForLandscape = false;
    // After a turn in good time the delayed call is still pending and would bring the learner here
    // again.
    AsyncResolver->CancelCall(orientationChangeCall);
    if (!Engine->IsInMemoryPalace()) return; // the lesson was quit meanwhile
    UpdateOrientationsAndTouch();
    View->GlobalFadeOut({this, [this] {
                             View->SetBottomElements(BottomElements::None, true);
                             View->SetInfoSectionEnabled(false);
                             // The test keeps Ready to a single call, even if this callback should
                             // run again.
                             if (!IsReady()) Ready();
                         }});
}

// Not behind the lesson's menu, nor under a popup, which leaving would close.
void LessonMemoryPalaceScreenMediator::ExitPalace() {
    // This also ends the chain of retries below, once the palace has been left in another way.
    if (!Engine->IsInMemoryPalace()) return;
    if (!View->Enabled() || Popups->HasOpenPopups()) {
        // Tries again every 0.25 until the screen is enabled and the popups are closed.
        AsyncResolver->DelayedCall({this, &LessonMemoryPalaceScreenMediator::ExitPalace}, 0.25);
        return;
    }
    // The stills are taken while the palace can still be seen, before the fade. The unturned one
    // fits the way the device is held now, so in landscape the two change places.
    auto portrait = SpacePicture::Still(), landscape = SpacePicture::TurnedStill();
    if (Device::Now().Profile().IsLandscape()) std::swap(portrait, landscape);
    View->SetScreenshots(portrait, landscape);
    View->ForceDarkTheme();
    // The engine leaves in the fade's callback, and its PalaceExitComplete event carries on from
    // there.
    View->GlobalFadeIn({this, [this] { Engine->Exit(); }});
}

void LessonMemoryPalaceScreenMediator::OnPalaceExitComplete() {
    VisitMap->UnmapAll();
    UpdateOrientationsAndTouch();
    // If the screen is disabled at this moment, the flag keeps the ending for OnEnabled to catch
    // up on.
    finishedRequested = true;
    if (View->Enabled()) Finished();
}

void LessonMemoryPalaceScreenMediator::OnEnabled() {
    // Without the second test the step would finish again whenever the screen came back.
    if (finishedRequested && !IsFinished()) Finished();
}

JudgedAnswer LessonMemoryPalaceScreenMediator::GetAnswer() const {
    // An introduction and lite mode get the full result whatever was counted during the visit.
    return IsIntroduction() || IsInLiteMode() ? JudgedAnswer{1.0, true} : judgeRecall(totalLociCount, mistakesCount);
}

void LessonMemoryPalaceScreenMediator::OnPalaceEnterFail(const std::exception_ptr& error) {
    VisitMap->UnmapAll();
    try {
        // The type of a stored exception can be told only by rethrowing it. SpaceNotDrawnException
        // lets the lesson go on; other errors, and a null pointer, fall through to the offer to
        // quit.
        if (error) std::rethrow_exception(error);
    } catch (const SpaceNotDrawnException&) { return GoOnWithoutPalace(); } catch (...) {
    }
    OfferToQuit(DevelopersController->CheckCurrentUserIsDeveloper() ? "Make sure rooms aliases are correct."
                                                                    : "Unknown error has happened.");
}

// This computer will never draw one, and the lessons behind this one wait for its end.
void LessonMemoryPalaceScreenMediator::GoOnWithoutPalace() {
    isSkipped = true;
    View->SetBottomElements(BottomElements::None, true);
    auto message = palace::noDrawingMessage();
    message.SetMessage(message.Message + "\nThe lesson goes on without the walk.").SetYesLabel("Continue");
    // The button is not looked at: however the popup is closed, the step finishes.
    Popups->Open(ui::Popups::Generic, message.OnClose({this, [this](ui::GenericPopupButton) { Finished(); }}));
}

void LessonMemoryPalaceScreenMediator::OfferToQuit(const QString& message) {
    View->SetBottomElements(BottomElements::None, true);
    // Here too the button is ignored, so closing the popup quits the lesson.
    Popups->Open(ui::Popups::Generic, ui::GenericPopupData::New("Oops... Something went wrong", message)
                                          .SetYesLabel("Exit Lesson")
                                          .OnClose({this, [this](ui::GenericPopupButton) { LessonController->Quit(); }}));
}

void LessonMemoryPalaceScreenMediator::UpdateOrientationsAndTouch() {
    // Runs both before the walk is revealed and after the palace is left, so orientations and
    // touch are worked out anew each time.
    CommandBinder->Flow()
        .To<ui::UpdateAvailableOrientationsCommand>(ui::CurrentLessonStep(Step().StepType))
        .To<ui::UpdateMultiTouchCommand>()
        .Execute();
}
}
