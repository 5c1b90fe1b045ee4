/*
 * Holds two developers pages, one for palaces and one for transfers, each a view with its
 * mediator. Toggles are filled from the settings on enable and written back when the user changes
 * them. Buttons clear data through the palace, assets, tutorials and transfer controllers and then
 * show a message. Deleting transfers asks for confirmation first, while the palace page acts at
 * once.
 */
#pragma once
#include "engine/cloud/cloud.h"
#include "engine/device/chance.h"
#include "engine/device/clock.h"
#include "engine/format.h"
#include "engine_layer/assets_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/transfer_controller.h"
#include "profile/developers_menu/view/developers_page.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"

namespace profile {

class DevelopersMenuPalacesScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuPalacesScreenView>;
    inline static constexpr Event<bool> OnDevModeChanged{owner, "OnDevModeChanged"};
    inline static constexpr Event<bool> OnPalacesCacheChanged{owner, "OnPalacesCacheChanged"};
    inline static constexpr Event<> OnRoomsUnlockedLockAll{owner, "OnRoomsUnlockedLockAll"};
    inline static constexpr Event<> OnCleanNotes{owner, "OnCleanNotes"};
    inline static constexpr Event<> OnCleanCache{owner, "OnCleanCache"};
    inline static constexpr Event<> OnResetNotesTutorial{owner, "OnResetNotesTutorial"};

    /* Both setters here are silent because the toggles' change events write settings. For the
       cache toggle, a reported "off" while the page is being filled would even clean the cache. */
    void SetPalacesDevModeEnabled(bool on) { toggleDevMode->SetIsOnSilent(on); }
    void SetPalacesCacheEnabled(bool on) { togglePalacesCache->SetIsOnSilent(on); }

private:
    Widget<Toggle> toggleDevMode{this, "toggleDevMode"}, togglePalacesCache{this, "togglePalacesCache"};
    Widget<Button> buttonRoomsUnlockedLockAll{this, "buttonRoomsUnlockedLockAll"}, buttonCleanNotes{this, "buttonCleanNotes"},
        buttonCleanCache{this, "buttonCleanCache"}, buttonResetNotesTutorial{this, "buttonResetNotesTutorial"};

    void BindWidgets() override {
        BindTorvikEvent(toggleDevMode->OnValueChanged, OnDevModeChanged);
        BindTorvikEvent(togglePalacesCache->OnValueChanged, OnPalacesCacheChanged);
        BindTorvikEvent(buttonRoomsUnlockedLockAll->OnClick, OnRoomsUnlockedLockAll);
        BindTorvikEvent(buttonCleanNotes->OnClick, OnCleanNotes);
        BindTorvikEvent(buttonCleanCache->OnClick, OnCleanCache);
        BindTorvikEvent(buttonResetNotesTutorial->OnClick, OnResetNotesTutorial);
    }
};

class DevelopersMenuPalacesScreenMediator final : public DevelopersPageMediator<DevelopersMenuPalacesScreenView> {
    using Page = DevelopersMenuPalacesScreenView;
    Inject<IAssetsController> AssetsController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<palace::IMemoryPalacesController> MemoryPalacesController{this};
    Inject<services::ISettingsController> SettingsController{this};

    /* The toggles are filled at the end from the same two settings that their handlers write, so
       the page reopens in the state the user left it. */
    void OnViewEnable() override {
        OnView(Page::OnDevModeChanged, [this](bool on) { SettingsController->Set(services::Settings::PalacesDevMode, on); });
        /* The new value is stored first. Turning the cache off also empties it, so nothing cached
           earlier stays behind; turning it on has no further effect here. */
        OnView(Page::OnPalacesCacheChanged, [this](bool on) {
            SettingsController->Set(services::Settings::PalacesCacheEnabled, on);
            if (!on) CleanCache();
        });
        OnView(Page::OnCleanCache, [this] { CleanCache(); });
        OnView(Page::OnRoomsUnlockedLockAll, [this] {
            MemoryPalacesController->ClearUnlockedRoomsAliases();
            Tell("All Rooms Locked", "Enjoy =)");
        });
        OnView(Page::OnCleanNotes, [this] {
            MemoryPalacesController->ClearNotes();
            Tell("Notes Cleaned", "Mind storage is empty. Do you even remember your name ?");
        });
        OnView(Page::OnResetNotesTutorial, [this] { ResetNotesTutorial(); });
        View->SetPalacesDevModeEnabled(SettingsController->Get(services::Settings::PalacesDevMode));
        View->SetPalacesCacheEnabled(SettingsController->Get(services::Settings::PalacesCacheEnabled));
    }

    /* Used by the button and by switching the cache toggle off, so both end with the same message.
       The bundles are unloaded before the cache is cleaned. */
    void CleanCache() {
        AssetsController->UnloadAllBundles(true, {ui::UIBundle});
        AssetsController->CleanCache();
        Tell("Cache Cleaned", "Happy loading.");
    }

    /* The reset happens before the draw, so the tutorial is reset whatever comes out. Only a draw
       of 0 goes on to the surprise page; a 7, for example, ends with the plain message. With an
       even draw from 0 to 9, that is one call in ten. */
    void ResetNotesTutorial() {
        TutorialsController->ResetSpecific(learning::TutorialId::Notes);
        if (Chance::Below(10) > 0) return Tell("Tutorials Reset", "Happy testing.");
        /* The address is built from the configured server, so the page follows the environment in
           use. The path brings its own leading slash, so a serverUrl that ends with one would
           produce two. */
        URLUtil::Open(Cloud::Settings().serverUrl + "/page/surprise");
        Tell("You've been flumbolted", "Tutorials are reset. No worries :)");
    }
};

class DevelopersMenuTransferScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuTransferScreenView>;
    /* The palaces view declares an event with this same name. They are built with different
       owners, and each mediator subscribes through its own Page alias, so the two stay apart. */
    inline static constexpr Event<bool> OnDevModeChanged{owner, "OnDevModeChanged"};
    inline static constexpr Event<> OnDeleteAll{owner, "OnDeleteAll"};

    void SetDevModeEnabled(bool on) { toggleDevMode->SetIsOnSilent(on); }

private:
    Widget<Toggle> toggleDevMode{this, "toggleDevMode"};
    Widget<Button> buttonDeleteAll{this, "buttonDeleteAll"};

    void BindWidgets() override {
        BindTorvikEvent(toggleDevMode->OnValueChanged, OnDevModeChanged);
        BindTorvikEvent(buttonDeleteAll->OnClick, OnDeleteAll);
    }
};

/* The dev mode flag here is TransferDevMode, separate from the PalacesDevMode of the palaces page;
   changing one leaves the other as it is. */
class DevelopersMenuTransferScreenMediator final : public DevelopersPageMediator<DevelopersMenuTransferScreenView> {
    using Page = DevelopersMenuTransferScreenView;
    Inject<palace::ITransferController> TransferController{this};
    Inject<services::ISettingsController> SettingsController{this};

    void OnViewEnable() override {
        OnView(Page::OnDevModeChanged, [this](bool on) { SettingsController->Set(services::Settings::TransferDevMode, on); });
        OnView(Page::OnDeleteAll, [this] {
            /* The braces fill Question by position: title, message, yes label, no label. Swapping
               the last two would put the words of consent on the refusing button. The remaining
               fields keep their defaults, and the deletion runs only from the callback. */
            Ask({"Are you sure?", "You will completely erase all the transfers. Remember Men in Black?", "Use neuralyzer", "Not this time"},
                [this] { DeleteAll(); });
        });
        View->SetDevModeEnabled(SettingsController->Get(services::Settings::TransferDevMode));
    }

    /* Called only once the question has been confirmed. Instead of a plain report, the message
       carries on the joke of the question by telling the date: full weekday, full month name, day
       and four-digit year, in local time. */
    void DeleteAll() {
        TransferController->DeleteAllTransfers();
        Tell("Say hello to the world!", Format("Today is {0:dddd, MMMM d, yyyy}", Clock::Local()));
    }
};
}
