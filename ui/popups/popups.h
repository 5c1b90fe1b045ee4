/*
 * Gives the app's popups an object each, which ties together the popup's name, template, layer and
 * type of data. The controller, its events and the commands refer to a popup by this object, and
 * Popup<Data> lets the compiler check the data passed to Open. The data types are only declared
 * ahead, so that code naming a popup need not include their headers.
 */
#pragma once
#include <functional>
#include "ui/controls/ui_control.h"

namespace learning {
// A scoped enum declared without a base has int beneath it and is complete already here; its
// definition must keep to int.
enum class NotEnoughHeartsPopupMode;
enum class RateAppContext;
// Incomplete is enough for a Popup<T>, which keeps only a key of the type. Open with a value makes
// a T and so needs the definition.
struct LessonResumePopupData;
}
namespace palace {
struct InventoryPopupData;
struct MemoryPalaceGenericPopupData;
struct MemoryPalaceModePopupData;
struct MemoryPalaceNotEnoughHeartsPopupData;
struct MemoryPalaceOpenRoomPopupData;
struct MemoryPalaceTransferNextRoomPopupData;
struct MemoryPalaceTransferRewardPopupData;
struct OpenRoomSuccessPopupData;
struct RoomUnlockPopupData;
struct TransferRoomInfoPopupData;
}
namespace palace_engine {
struct IItemData;
}

namespace ui {
struct GenericPopupData;
struct InfoPopupData;

// The data of a popup that only tells when it is done. May be empty.
using PopupCallback = std::function<void()>;

// What does not depend on the type of the data, so that the controller, its events and the close
// commands can take any popup.
class PopupBase : public UIControl, public Registered<PopupBase> {
protected:
    // SingleInstance: a popup is on screen once at most, and opening it again on top waits for the
    // first to close. DestroyOnDeactivation: closing destroys the instance, so its view carries no
    // state over to the next opening.
    PopupBase(const char* n, UIControlConfiguration c, TypeKey data) :
        UIControl(n, UIBehavior::SingleInstance | UIBehavior::DestroyOnDeactivation, {c}, data) {}
};

// A popup, made anew each time it opens. One with data hands them to its mediator, which injects a Data.
template <class Data = void> class Popup : public PopupBase {
public:
    Popup(const char* n, UIControlConfiguration c) : PopupBase(n, c, KeyOf<Data>()) {}
};

// Every popup of the app.
template <class = void> struct AllPopups {
private:
    // Names the bare bool that ends a configuration. Entries that leave out the device type and
    // this flag take the configuration's defaults.
    static constexpr bool BuiltIn = true;

public:
    // The first string is the popup's own name, the one inside the braces that of its template. As
    // static members of a template these objects are made only where something uses or
    // instantiates them, which popups_bindings.cpp does for all at once.
    inline static const Popup<GenericPopupData> Generic{"GenericPopup",
                                                        {"GenericPopup", RootLayer::CanvasPopups00, DeviceType::Any, BuiltIn}};
    inline static const Popup<palace::MemoryPalaceGenericPopupData> MemoryPalaceGeneric{
        "MemoryPalaceGenericPopup", {"MemoryPalaceGenericPopup", RootLayer::CanvasPopups01}};
    // An enum is data just as a struct is: Open wraps a copy of it in a shared_ptr for the
    // mediator.
    inline static const Popup<learning::NotEnoughHeartsPopupMode> NotEnoughHearts{
        "NotEnoughHeartsPopup", {"NotEnoughHeartsPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<> LessonHeartsTutorial{"LessonHeartsTutorialPopup",
                                                     {"LessonHeartsTutorialPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<learning::LessonResumePopupData> LessonResume{"LessonResumePopup",
                                                                            {"LessonResumePopup", RootLayer::CanvasPopups01Expand}};
    inline static const Popup<palace::MemoryPalaceModePopupData> MemoryPalaceMode{"MemoryPalaceModePopup",
                                                                                  {"MemoryPalaceModePopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::InventoryPopupData> Inventory{"InventoryPopup", {"InventoryPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<> MemoryPalaceHeartsTutorial{"MemoryPalaceHeartsTutorialPopup",
                                                           {"MemoryPalaceHeartsTutorialPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::MemoryPalaceNotEnoughHeartsPopupData> MemoryPalaceNotEnoughHearts{
        "MemoryPalaceNotEnoughHeartsPopup", {"MemoryPalaceNotEnoughHeartsPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::MemoryPalaceOpenRoomPopupData> MemoryPalaceOpenRoom{
        "MemoryPalaceOpenRoomPopup", {"MemoryPalaceOpenRoomPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::RoomUnlockPopupData> MemoryPalaceRoomUnlock{
        "MemoryPalaceRoomUnlockPopup", {"MemoryPalaceRoomUnlockPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::OpenRoomSuccessPopupData> MemoryPalaceOpenRoomSuccess{
        "MemoryPalaceOpenRoomSuccessPopup", {"MemoryPalaceOpenRoomSuccessPopup", RootLayer::CanvasPopups01}};
    // The Open that takes a shared_ptr accepts any type derived from IItemData here and shares
    // that object instead of copying it.
    inline static const Popup<palace_engine::IItemData> Note{"NotePopup", {"NotePopup", RootLayer::CanvasPopups01}};
    inline static const Popup<PopupCallback> NoteTutorial{"NoteTutorialPopup", {"NoteTutorialPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::MemoryPalaceTransferRewardPopupData> MemoryPalaceTransferReward{
        "MemoryPalaceTransferRewardPopup", {"MemoryPalaceTransferRewardPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::MemoryPalaceTransferNextRoomPopupData> MemoryPalaceTransferNextRoom{
        "MemoryPalaceTransferNextRoomPopup", {"MemoryPalaceTransferNextRoomPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<> MemoryPalaceTransferNotifications{"MemoryPalaceTransferNotificationsPopup",
                                                                  {"MemoryPalaceTransferNotificationsPopup", RootLayer::CanvasPopups01}};
    inline static const Popup<palace::OpenRoomSuccessPopupData> OpenRoomSuccess{"OpenRoomSuccessPopup",
                                                                                {"OpenRoomSuccessPopup", RootLayer::CanvasPopups01Expand}};
    inline static const Popup<palace::RoomUnlockPopupData> RoomUnlock{"RoomUnlockPopup",
                                                                      {"RoomUnlockPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<InfoPopupData> Info{"InfoPopup", {"InfoPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<> Loci{"LociPopup", {"LociPopup", RootLayer::CanvasPopups02Expand}};
    // Here the template's name differs from the popup's: it lacks the ending Popup.
    inline static const Popup<> LociPalaceTutorial{"LociPalaceTutorialPopup", {"LociPalaceTutorial", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<> Hearts{"HeartsPopup", {"HeartsPopup", RootLayer::CanvasPopups02Expand}};
    inline static const Popup<> DeleteAccount{"DeleteAccountPopup", {"DeleteAccountPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<PopupCallback> NotificationsRequestPopup{"NotificationsRequestPopup",
                                                                       {"NotificationsRequestPopup", RootLayer::CanvasPopups00Expand}};
    // Has the name of the entry above but its own template and layer, so tell the two apart by
    // object, not by name.
    inline static const Popup<PopupCallback> NotificationsRequestPopupPalaces{
        "NotificationsRequestPopup", {"NotificationsRequestMemoryPalacePopup", RootLayer::CanvasPopups00}};
    inline static const Popup<palace::TransferRoomInfoPopupData> TransferRoomInfo{
        "TransferRoomInfoPopup", {"TransferRoomInfoPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<learning::RateAppContext> RateAppPopup{"RateAppPopup", {"RateAppPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<> RateAppSuccess{"RateAppSuccessPopup", {"RateAppSuccessPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<> Login{"LoginPopup", {"LoginPopup", RootLayer::CanvasPopups00Expand}};
    inline static const Popup<> StreakLost{"StreakLostPopup", {"StreakLostPopup", RootLayer::CanvasPopups01Expand}};
    inline static const Popup<> StreakExtendedInPalace{"StreakExtendedInPalacePopup",
                                                       {"StreakExtendedInPalacePopup", RootLayer::CanvasPopups01}};
};
using Popups = AllPopups<>;
}
