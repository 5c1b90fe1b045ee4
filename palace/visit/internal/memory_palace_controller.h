/*
 * Opens a palace for a visit, either in plain exploration or in a mode the caller chooses, and
 * remembers where the user came from. The overrides are private, so callers reach them through the
 * interface. Between visits only the remembered screen is kept; the rest is read anew from the
 * configuration, the settings and the user's data.
 */
#pragma once
#include "engine_layer/assets_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace_engine/memory_palace_engine.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/screens/screens_controller.h"

namespace palace {

// Turns a palace of the configuration, and what of it is the user's, into a visit for the engine.
class MemoryPalaceController final : public Object, public IMemoryPalaceController {
    using ModeInfo = palace_engine::MemoryPalaceModeInfo;

    // Passes an empty room alias, which leaves the start room unnamed.
    void Enter(const MemoryPalaceData& palace, bool devVersionRequested) override { Enter(palace, QString(), devVersionRequested); }
    void Enter(const MemoryPalaceData& palace, const QString& roomAlias, bool devVersionRequested) override;
    void CustomEnter(const MemoryPalaceData& palace, const ModeInfo& modeInfo, bool devVersionRequested) override;
    void CustomEnter(const MemoryPalaceData& palace, const ModeInfo& modeInfo, const QStringList& unlockedRoomsAliases,
                     bool devVersionRequested) override;
    // The pointer is never null: it starts at the palaces screen and is only ever set to one of
    // the known screens.
    const ui::Screen<>& GetMainScreenEnteredFrom() const override { return *enteredFrom; }

    // With opensDefaultRooms, rooms unlocked by default are opened on top of openRooms; without it
    // openRooms alone counts.
    void Visit(const MemoryPalaceData& palace, const ModeInfo& modeInfo, const QStringList& openRooms, bool opensDefaultRooms, bool dev);
    void RememberMainScreen();
    AssetBundleInfo::Ptr BundleOf(const MemoryPalaceData& palace, bool dev);
    palace_engine::NotesInfo NotesOf(const MemoryPalaceData& palace);

    Logger Log{this, LogLevel::Warning};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<IAssetsController> AssetsController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};
    Inject<ui::IScreensController> ScreensController{this};
    // Points to a shared screen definition and does not own it.
    const ui::Screen<>* enteredFrom = &ui::Screens::MemoryPalaces;
};
}
