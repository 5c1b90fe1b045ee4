/*
 * Declares the cards that the palace screens are made of. The views create or reuse palace and
 * room cards to match their data, call the card's Show method and listen to its signals. The
 * lesson's card is a fixed widget that takes its data in several calls. Whether a room is unlocked
 * or blocked is worked out by the mediator and handed in through MemoryPalaceRoomInfo.
 */
#pragma once
#include "palace/catalogue/memory_palaces_controller.h"
#include "records/config/config_memory_palaces.h"
#include "ui/widgets/guided_tour_progress_bar.h"
#include "ui/widgets/remote_picture.h"

namespace palace {

class MemoryPalaceComponent final : public TorvikViewDispatcher {
public:
    void ShowMindPalace(const MemoryPalaceData& shown, PalaceLociCount loci, bool devModeEnabled);
    Signal<const MemoryPalaceData*> onDetails;
    Signal<const MemoryPalaceData*, bool> onExplore; // whether the developers' version

private:
    void PostConstruct() override;

    Widget<Label> textName{this, "name"}, textLoci{this, "loci"};
    Widget<Progress> progress{this, "progress"};
    Widget<Panel> comingSoon{this, "comingSoon"}, developerLabel{this, "developer"};
    Widget<ui::RemotePicture> icon{this, "icon"};
    Widget<Button> buttonDetails{this, "details"}, buttonExplore{this, "explore"}, buttonExploreDev{this, "exploreDev"};
    // Null until ShowMindPalace. It points to the caller's palace, which has to live as long as
    // the card may send it.
    const MemoryPalaceData* palace = nullptr;
};

// The order counts: SetState accepts what lies between NotStarted and Completed, so a new state
// belongs between these two.
enum class MemoryPalaceTutorialRoomState { NotStarted = 1, NotCompleted = 2, Completed = 3 };

// The card of the lesson that introduces palaces.
class MemoryPalaceTutorialRoomComponent final : public TorvikViewDispatcher {
public:
    void SetLessonConfig(const records::MemoryPalacesLesson& lessonConfig);
    void SetRoomInfo(int roomIndex, const QString& roomName, int lociAmount);
    void SetPreview(const QString& url) { preview->Show(url); }
    void SetState(MemoryPalaceTutorialRoomState state); // after the lesson's configuration
    // Lends out the button's own signal, so the card needs no handler to pass the press on.
    Signal<>& OnClick() { return buttonStart->OnClick; }

private:
    Widget<ui::GuidedTourProgressBar> progressBar{this, "progress"};
    Widget<ui::RemotePicture> preview{this, "preview"};
    Widget<Label> textNumber{this, "number"}, textName{this, "name"}, textLoci{this, "loci"};
    Widget<Button> buttonStart{this, "start"};
    records::MemoryPalacesLesson lesson;
};

// A locked room without blockedBy can be bought now; one with it has to wait for that other room.
struct MemoryPalaceRoomInfo {
    const MemoryPalaceRoom* room;
    bool unlocked;
    const MemoryPalaceRoom* blockedBy; // the locked room that comes first, if any
};

class MemoryPalaceRoomComponent final : public TorvikViewDispatcher {
public:
    void ShowRoom(const MemoryPalaceData& palace, const MemoryPalaceRoomInfo& info, bool devModeEnabled);
    Signal<const MemoryPalaceRoom*> onRoomDetails, onRoomBuy, onRoomEnter;

private:
    void PostConstruct() override;

    Widget<Label> textTitle{this, "title"}, textLoci{this, "loci"}, textNumber{this, "number"};
    Widget<Label> textLocked{this, "locked"}, textAlias{this, "alias"};
    Widget<ui::RemotePicture> image{this, "preview"};
    Widget<Button> buttonDetails{this, "details"}, buttonBuy{this, "buy"}, buttonEnter{this, "enter"};
    // Goes out with each of the three signals, so ShowRoom has to run before a press can mean a
    // room.
    const MemoryPalaceRoom* room = nullptr;
};
}
