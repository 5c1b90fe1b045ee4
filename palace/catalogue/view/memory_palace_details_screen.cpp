/*
 * Shows one palace with its rooms and answers what the user presses there. A card sends its room
 * through a signal to the view, the view dispatches it, and the mediator opens a screen or a popup
 * or enters the palace. The page is first drawn when the previews are fetched, and again after an
 * unlock.
 */
#include "palace/catalogue/view/memory_palace_details_screen.h"
#include "palace/catalogue/room_popup_data.h"

namespace palace {

void MemoryPalaceDetailsScreenView::PostConstruct() {
    BindTorvikEvent(buttonBack->OnClick, OnBack);
    BindTorvikEvent(buttonLoci->OnClick, OnPalaceLoci);
    // One event serves both buttons: the last argument travels with it and says whether the
    // developers' version is wanted.
    BindTorvikEvent(buttonExplore->OnClick, OnPalaceExplore, false);
    BindTorvikEvent(buttonExploreDev->OnClick, OnPalaceExplore, true);
}

void MemoryPalaceDetailsScreenView::ShowPalaceInfo(const MemoryPalaceData& palace, PalaceLociCount loci, bool devModeEnabled) {
    palaceImage->Show(palace.PreviewUrl);
    textTitle->SetText(palace.Title);
    textLoci->SetText(lociLabel(loci));
    buttonExplore->SetText(enterLabel(palace.GetAssetBundleVersion(false), devModeEnabled, false));
    buttonExploreDev->SetText(enterLabel(palace.GetAssetBundleVersion(true), devModeEnabled, true));
    buttonExploreDev->SetActive(devModeEnabled && palace.CheckDevVersion());
}

void MemoryPalaceDetailsScreenView::ShowRooms(const MemoryPalaceData& palace, const std::vector<MemoryPalaceRoomInfo>& infos,
                                              bool devModeEnabled) {
    // The lambda runs once for each card, however often the rooms are shown, so a redraw doesn't
    // make a press count twice.
    const auto cards = Cards<MemoryPalaceRoomComponent>(*roomsContainer, "MemoryPalaceRoomComponent", infos.size(), [this](auto& card) {
        BindTorvikEvent(card.onRoomDetails, OnRoomDetails);
        BindTorvikEvent(card.onRoomBuy, OnRoomBuy);
        BindTorvikEvent(card.onRoomEnter, OnRoomEnter);
    });
    for (std::size_t i = 0; i < infos.size(); ++i) cards[i]->ShowRoom(palace, infos[i], devModeEnabled);
}

void MemoryPalaceDetailsScreenMediator::OnViewEnable() {
    using V = MemoryPalaceDetailsScreenView;
    EventMap->Map(MemoryPalacesEvent::RoomUnlocked, this, &MemoryPalaceDetailsScreenMediator::OnRoomUnlocked);
    EventMap->Map(*View, V::OnPalaceLoci, this,
                  [this] { ScreensController->Show(ui::Screens::MemoryPalaceLoci, {&Palace()}, ui::Transition::RightToLeft); });
    EventMap->Map(*View, V::OnRoomDetails, this, [this](const MemoryPalaceRoom* room) {
        ScreensController->Show(ui::Screens::MemoryPalaceRoomDetails, {&Palace(), room}, ui::Transition::RightToLeft);
    });
    EventMap->Map(*View, V::OnRoomBuy, this,
                  [this](const MemoryPalaceRoom* room) { PopupController->Open(ui::Popups::RoomUnlock, {room}); });
    EventMap->Map(*View, V::OnRoomEnter, this,
                  [this](const MemoryPalaceRoom* room) { MemoryPalaceController->Enter(Palace(), room->Alias, false); });
    // The palace is entered without naming a room, unlike from a room's card.
    EventMap->Map(*View, V::OnPalaceExplore, this, [this](bool devVersion) { MemoryPalaceController->Enter(Palace(), devVersion); });

    QStringList urls{Palace().PreviewUrl};
    // Locked rooms get a card too, so their previews are waited for like the others.
    for (const auto& room : Palace().Rooms) urls << room.PreviewUrl;
    DrawWhenFetched(urls);
}

void MemoryPalaceDetailsScreenMediator::Draw() {
    std::vector<MemoryPalaceRoomInfo> infos;
    // Both answers are asked for anew at each draw, since unlocking one room may free another that
    // it was blocking.
    for (const auto& room : Palace().Rooms)
        infos.push_back({&room, MemoryPalacesController->CheckRoomUnlocked(room), MemoryPalacesController->TryGetBlockingRoom(room)});
    View->ShowRooms(Palace(), infos, IsDevMode());
    View->ShowPalaceInfo(Palace(), MemoryPalacesController->GetPalaceLociCount(Palace().Id), IsDevMode());
}

void MemoryPalaceDetailsScreenMediator::OnRoomUnlocked(const MemoryPalaceRoom* room) {
    // The cards are drawn again before the popup opens, so the page beneath it is already up to
    // date.
    Draw();
    // OnClose is left empty, as nothing on this page waits for the popup to hide.
    PopupController->Open(ui::Popups::OpenRoomSuccess, {room});
}
}
