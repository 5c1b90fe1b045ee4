/*
 * Draws two pages of loci: one for a single room, one for the open rooms of a palace. Each fills
 * its own header and leaves the rows to DrawItems of the shared mediator. Whether a room is open
 * is asked at each draw, so a page that is drawn again follows what was unlocked in between.
 */
#include "palace/catalogue/view/loci_screens.h"

namespace palace {

void RoomDetailsScreenView::PostConstruct() {
    // The override replaces the base's, so without this call the back button and the notes switch
    // would do nothing.
    LociListView::PostConstruct();
    BindTorvikEvent(buttonEnter->OnClick, OnEnter);
}

void RoomDetailsScreenView::ShowRoomInfo(const MemoryPalaceRoom& room, bool isUnlocked) {
    roomImage->Show(room.PreviewUrl);
    textTitle->SetText(room.Title);
    textLoci->SetText(QString::number(room.Items.size()));
    textNumber->SetText(QString::number(room.Index + 1));
    buttonEnter->SetActive(isUnlocked);
}

void RoomDetailsScreenMediator::OnViewEnable() {
    EventMap->Map(*View, RoomDetailsScreenView::OnEnter, this, [this] {
        View->EndEditing(); // the palace is told which loci have notes
        MemoryPalaceController->Enter(Palace(), Data->CurrentRoom->Alias, false);
    });
    List({Data->CurrentRoom}, {Data->CurrentRoom->PreviewUrl});
}

void RoomDetailsScreenMediator::Draw() {
    View->ShowRoomInfo(*Data->CurrentRoom, MemoryPalacesController->CheckRoomUnlocked(*Data->CurrentRoom));
    DrawItems();
}

void PalaceLociScreenView::ShowPalaceInfo(const MemoryPalaceData& palace, PalaceLociCount loci) {
    textName->SetText(palace.Title);
    textLoci->SetText(lociLabel(loci));
    textNote->SetText("Unlock all the rooms to access all the loci in " + palace.Title + ".");
    // With 12 of 30 loci unlocked the note is shown; with 30 of 30 it is hidden.
    textNote->SetActive(loci.unlocked < loci.max);
}

std::vector<const MemoryPalaceRoom*> PalaceLociScreenMediator::OpenRooms() const {
    std::vector<const MemoryPalaceRoom*> rooms;
    for (const auto& room : Palace().Rooms)
        if (MemoryPalacesController->CheckRoomUnlocked(room)) rooms.push_back(&room);
    return rooms;
}

void PalaceLociScreenMediator::Draw() {
    SetRooms(OpenRooms()); // there may be more by now
    View->ShowPalaceInfo(Palace(), MemoryPalacesController->GetPalaceLociCount(Palace().Id));
    DrawItems();
}
}
