/*
 * Keeps the count of hearts on the loaded account and lets it grow with the clock. The count and
 * the time of its last change belong to the account, the maximum and the period to the config.
 * Change and Grow both announce HeartsEvent::Changed, which the controller also hears itself, to
 * start or stop its timer.
 */
#pragma once
#include "accounts/account/account_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "learning/hearts/hearts_controller.h"
#include "services/config/config_controller.h"

namespace learning {

class HeartsController final : public Object, public IHeartsController {
public:
    int Hearts() const override { return Account().Hearts(); }
    int HeartsMax() const override { return ConfigController->Config().Resources.HeartsMax; }
    qint64 HeartSecondsLeft() const override { return heartSecondsLeft; }
    bool IsNormalizationInProgress() const override { return isNormalizing; }
    /* The order matters: IsLoaded guards Hearts(), which throws without an account. */
    bool IsMaxHearts() const override { return AccountController->IsLoaded() && Hearts() >= HeartsMax(); }
    void AddHearts(int count) override;
    void SetMaxHearts() override;
    void DeductHearts(int count) override;

private:
    void PostConstruct() override;
    void PreDestroy() override;
    void OnUserDataLoaded();
    void OnHeartsChanged(int, int);
    void NormalizeHearts();
    void TryStartHeartsTimer();
    void OnTick();
    void TryStopHeartsTimer();
    void OnOvertaken();
    void Grow(int count);
    void Change(int hearts, qint64 timestamp);

    accounts::UserAccount& Account() const { return AccountController->LoadedAccount(); }
    /* Seconds for one heart; HeartsDue takes zero or less as no growth. */
    int Period() const { return ConfigController->Config().Resources.HeartRegenerationSeconds; }
    /* Not const, as it may correct a timestamp that lies ahead of the clock. */
    qint64 SecondsSinceChange();
    int HeartsDue();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<accounts::IAccountController> AccountController{this};
    qint64 heartSecondsLeft = -1;
    bool isNormalizing = false;
    /* TryStartHeartsTimer starts a timer only while this is DefaultCallId, so that two never tick
       side by side. */
    IAsyncResolver::CallId tickCallId = IAsyncResolver::DefaultCallId;
};
}
