/*
 * Declares the two loci pages, each a view and its mediator on top of LociListView and
 * LociListMediator. Both mediators begin by calling List with their rooms. The room page takes its
 * room from the screen data and can also lead into the palace, while the palace page asks the
 * controller which rooms are open.
 */
#pragma once
#include "palace/catalogue/view/loci_list.h"

namespace palace {

// One room and what stands in it.
class RoomDetailsScreenView final : public LociListView {
public:
    inline static constexpr Event<> OnEnter{type<RoomDetailsScreenView>, "OnEnter"};
    void ShowRoomInfo(const MemoryPalaceRoom& room, bool isUnlocked);

private:
    void PostConstruct() override;

    Widget<ui::RemotePicture> roomImage{this, "preview"};
    Widget<Label> textTitle{this, "title"}, textLoci{this, "loci"}, textNumber{this, "number"};
    Widget<Button> buttonEnter{this, "enter"};
};

class RoomDetailsScreenMediator final : public LociListMediator<RoomDetailsScreenView> {
    void OnViewEnable() override;
    void Draw() override;
};

// Every locus of a palace's open rooms.
class PalaceLociScreenView final : public LociListView {
public:
    void ShowPalaceInfo(const MemoryPalaceData& palace, PalaceLociCount loci);

private:
    Widget<Label> textName{this, "title"}, textLoci{this, "loci"}, textNote{this, "lockedNote"};
};

class PalaceLociScreenMediator final : public LociListMediator<PalaceLociScreenView> {
    // This page's header is only text, so no pictures are waited for beyond the items' own.
    void OnViewEnable() override { List(OpenRooms(), {}); }
    void Draw() override;
    std::vector<const MemoryPalaceRoom*> OpenRooms() const;
};
}
