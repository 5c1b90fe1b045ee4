/*
 * Declares the page of one palace: a view with a header and room cards, and the mediator that
 * feeds it. The view shows what it is given and raises events that carry a room or a version flag;
 * the mediator decides where each of them leads. The screen data must hold a palace before the
 * screen is shown, since Palace() dereferences it.
 */
#pragma once
#include "palace/catalogue/palace_screen_data.h"
#include "palace/catalogue/view/palace_cards.h"
#include "palace/catalogue/view/palace_page.h"

namespace palace {

// One palace and its rooms.
class MemoryPalaceDetailsScreenView final : public PalacePageView {
    using Self = MemoryPalaceDetailsScreenView;

public:
    inline static constexpr Event<> OnPalaceLoci{type<Self>, "OnPalaceLoci"};
    inline static constexpr Event<const MemoryPalaceRoom*> OnRoomDetails{type<Self>, "OnRoomDetails"};
    // Leads only to the unlock popup; the page itself changes when RoomUnlocked arrives.
    inline static constexpr Event<const MemoryPalaceRoom*> OnRoomBuy{type<Self>, "OnRoomBuy"};
    inline static constexpr Event<const MemoryPalaceRoom*> OnRoomEnter{type<Self>, "OnRoomEnter"};
    inline static constexpr Event<bool> OnPalaceExplore{type<Self>, "OnPalaceExplore"}; // whether the developers' version
    void ShowPalaceInfo(const MemoryPalaceData& palace, PalaceLociCount loci, bool devModeEnabled);
    // The cards follow the order of `infos`. The palace is needed just for the version named on
    // their enter buttons.
    void ShowRooms(const MemoryPalaceData& palace, const std::vector<MemoryPalaceRoomInfo>& infos, bool devModeEnabled);

private:
    void PostConstruct() override;

    Widget<ui::RemotePicture> palaceImage{this, "preview"};
    Widget<Label> textTitle{this, "title"}, textLoci{this, "loci"};
    Widget<Button> buttonBack{this, "back"}, buttonLoci{this, "allLoci"};
    Widget<Button> buttonExplore{this, "explore"}, buttonExploreDev{this, "exploreDev"};
    Widget<Panel> roomsContainer{this, "rooms"};
};

class MemoryPalaceDetailsScreenMediator final : public PalacePageMediator<MemoryPalaceDetailsScreenView> {
    void OnViewEnable() override;
    void OnBack() override { ScreensController->Show(ui::Screens::MemoryPalaces, ui::Transition::LeftToRight); }
    void Draw() override;
    void OnRoomUnlocked(const MemoryPalaceRoom* room);
    const MemoryPalaceData& Palace() const { return *Data->CurrentPalace; }

    Inject<PalaceScreenData> Data{this};
};
}
