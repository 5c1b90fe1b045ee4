#include "palace/visit/memory_palace_module.h"
#include "engine_layer/logger.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace/visit/view/memory_palace_not_enough_hearts_popup.h"
#include "palace/visit/view/palace_popup_bar.h"
#include "palace/visit/view/streak_extended_in_palace_popup.h"

namespace palace {
namespace {

// to come: the visit itself
class EntryThatOnlyLogs final : public Object, public IMemoryPalaceController {
    using ModeInfo = palace_engine::MemoryPalaceModeInfo;
    using Palace = records::MemoryPalaceData;

    void Enter(const Palace& palace, bool dev) override { Enter(palace, QString(), dev); }
    void Enter(const Palace& palace, const QString& room, bool dev) override {
        CustomEnter(palace, ModeInfo(palace_engine::MemoryPalaceMode::Exploration).SetStartRoom(room), dev);
    }
    void CustomEnter(const Palace& palace, const ModeInfo& mode, bool dev) override { CustomEnter(palace, mode, {}, dev); }
    void CustomEnter(const Palace& palace, const ModeInfo& mode, const QStringList&, bool) override {
        Log.Warn("Cannot enter '{0}' yet. {1}", palace.Title, mode);
    }
    const ui::Screen<>& GetMainScreenEnteredFrom() const override { return ui::Screens::MemoryPalaces; }

    Logger Log{this, LogLevel::Warning};
};
}

void MemoryPalaceModule::PostConstruct() {
    InjectionBinder->Bind<IMemoryPalaceController, EntryThatOnlyLogs>();
    // to come: PalaceEnterComplete runs UpdateMemoryPalaceSettingsCommand, SettingsEvent::Changed TryUpdateMemoryPalaceSettingCommand

    MediationBinder->Bind<PalacePopupBar>();
    MediationBinder->Bind<MemoryPalaceNotEnoughHeartsPopupView>().To<MemoryPalaceNotEnoughHeartsPopupMediator>();
    MediationBinder->Bind<StreakExtendedInPalacePopupView>().To<StreakExtendedInPalacePopupMediator>();
}
}
