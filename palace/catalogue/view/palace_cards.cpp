/*
 * Fills the cards of a palace, of a room and of the introduction lesson. The palace and room cards
 * keep a pointer to what they show, and their button handlers, bound once, read it at the time of
 * the press; so a card can be given other data without new bindings. The lesson's card keeps a
 * copy of its configuration instead, as the button's label is chosen in a later call.
 */
#include "palace/catalogue/view/palace_cards.h"
#include "palace/catalogue/view/palace_page.h"

namespace palace {

void MemoryPalaceComponent::PostConstruct() {
    BindTorvikEvent(buttonDetails->OnClick, [this] { onDetails(palace); });
    BindTorvikEvent(buttonExplore->OnClick, [this] { onExplore(palace, false); });
    BindTorvikEvent(buttonExploreDev->OnClick, [this] { onExplore(palace, true); });
}

void MemoryPalaceComponent::ShowMindPalace(const MemoryPalaceData& shown, PalaceLociCount loci, bool devModeEnabled) {
    palace = &shown;
    const bool isActive = shown.Status == records::MemoryPalaceStatus::ACTIVE;
    const bool isComing = shown.Status == records::MemoryPalaceStatus::COMING_SOON;
    // Developer mode opens a palace of whatever status; otherwise only an active one can be
    // entered.
    const bool isAvailable = isActive || devModeEnabled;
    // The card's root has to be a Panel: a dynamic_cast to a reference throws std::bad_cast on
    // anything else.
    auto& card = dynamic_cast<Panel&>(Node());
    card.SetProperty("available", isAvailable);
    card.SetProperty("rooms", int(shown.Rooms.size()));
    icon->Show(shown.IconUrl);
    textName->SetText(shown.Title);
    textLoci->SetText(lociLabel(loci));
    textLoci->SetActive(!isComing);
    // The cast keeps the fraction: 3 of 12 loci give 0.25. A palace without loci shows 0 rather
    // than dividing by zero.
    progress->SetValue(loci.max ? double(loci.unlocked) / loci.max : 0);
    comingSoon->SetActive(isComing);
    // Marks for developers a palace that isn't active as well as one for which CheckDevVersion
    // holds.
    developerLabel->SetActive(devModeEnabled && (!isActive || shown.CheckDevVersion()));
    buttonDetails->SetInteractable(isAvailable);
    buttonExplore->SetActive(isAvailable);
    buttonExplore->SetText(enterLabel(shown.GetAssetBundleVersion(false), devModeEnabled, true));
    buttonExploreDev->SetActive(devModeEnabled && shown.CheckDevVersion());
    buttonExploreDev->SetText(enterLabel(shown.GetAssetBundleVersion(true), devModeEnabled, true));
}

void MemoryPalaceTutorialRoomComponent::SetLessonConfig(const records::MemoryPalacesLesson& lessonConfig) {
    lesson = lessonConfig;
    auto& card = dynamic_cast<Panel&>(Node());
    card.SetProperty("textLight", lesson.Text);
    card.SetProperty("textDark", lesson.TextDarkTheme);
    progressBar->SetActive(lesson.ProgressBarEnabled);
    // The bar's numbers matter only where it is shown, so a hidden one is left as it was.
    if (!lesson.ProgressBarEnabled) return;
    progressBar->Init(lesson.ProgressMax);
    progressBar->SetCurrentStep(lesson.ProgressCurrent);
    progressBar->SetTime(lesson.TimeMinutes);
}

void MemoryPalaceTutorialRoomComponent::SetRoomInfo(int roomIndex, const QString& roomName, int lociAmount) {
    textNumber->SetText(QString::number(roomIndex));
    textName->SetText(roomName);
    textLoci->SetText(QString::number(lociAmount));
}

void MemoryPalaceTutorialRoomComponent::SetState(MemoryPalaceTutorialRoomState state) {
    using enum MemoryPalaceTutorialRoomState;
    // The choice of label below ends in a plain else, so without this check a number that is no
    // state would pass for a lesson to resume.
    if (state < NotStarted || state > Completed) throw std::out_of_range("state");
    progressBar->SetState(state == Completed ? ui::GuidedTourProgressBarState::Complete : ui::GuidedTourProgressBarState::Ongoing);
    buttonStart->SetText(state == NotStarted  ? lesson.ButtonLabelStart
                         : state == Completed ? lesson.ButtonLabelRedo
                                              : lesson.ButtonLabelResume);
}

void MemoryPalaceRoomComponent::PostConstruct() {
    BindTorvikEvent(buttonDetails->OnClick, [this] { onRoomDetails(room); });
    BindTorvikEvent(buttonBuy->OnClick, [this] { onRoomBuy(room); });
    BindTorvikEvent(buttonEnter->OnClick, [this] { onRoomEnter(room); });
}

void MemoryPalaceRoomComponent::ShowRoom(const MemoryPalaceData& palace, const MemoryPalaceRoomInfo& info, bool devModeEnabled) {
    room = info.room;
    // An unlocked room doesn't count as blocked, whatever blockedBy holds.
    const bool isBlocked = !info.unlocked && info.blockedBy;
    dynamic_cast<Panel&>(Node()).SetProperty("unlocked", info.unlocked);
    image->Show(room->PreviewUrl);
    textTitle->SetText(room->Title);
    textNumber->SetText(QString::number(room->Index + 1));
    textLoci->SetText(QString::number(room->Items.size()));
    textAlias->SetText(room->Alias);
    textAlias->SetActive(devModeEnabled);
    // blockedBy is read only when isBlocked is true, which implies that it isn't null. Otherwise
    // the text is emptied too, since the card may have shown another room before.
    textLocked->SetText(isBlocked ? "Unlock " + info.blockedBy->Title + " first" : QString());
    textLocked->SetActive(isBlocked);
    buttonDetails->SetActive(info.unlocked);
    buttonEnter->SetActive(info.unlocked);
    buttonEnter->SetText(enterLabel(palace.GetAssetBundleVersion(devModeEnabled), devModeEnabled, true));
    buttonBuy->SetActive(!info.unlocked);
    buttonBuy->SetText(Format("Unlock for {0} loci", room->Price()));
    // A blocked room keeps its button and price in sight, but it can't be pressed until the room
    // named above is unlocked.
    buttonBuy->SetInteractable(!isBlocked);
}
}
