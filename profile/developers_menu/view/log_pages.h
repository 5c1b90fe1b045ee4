/*
 * Declares two pages that work as a pair, the list of log files and the text of one of them. The
 * list's event carries the chosen file, its mediator binds it, and the text page's mediator hands
 * it to its view. How far the file has been read is kept in the text view, while the mediator
 * decides when to read on.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/log_controller.h"
#include "profile/developers_menu/internal/log_tail.h"
#include "profile/developers_menu/view/developers_page.h"
#include "ui/widgets/recycling_list.h"

namespace profile {

class DevelopersMenuLogsHistoryScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuLogsHistoryScreenView>;
    // Carries the file itself, so the mediator need not find out which button was clicked.
    inline static constexpr Event<LogFile> OnLog{owner, "OnLog"};
    inline static constexpr Event<> OnDelete{owner, "OnDelete"};

    void SetLogs(const std::vector<LogFile>& files);

private:
    Widget<Button> buttonDelete{this, "buttonDelete"};
    Widget<Panel> containerLogButtons{this, "containerLogButtons"}, content{this, "content"}, noLogsMessage{this, "noLogsMessage"};

    void BindWidgets() override { BindTorvikEvent(buttonDelete->OnClick, OnDelete); }
};

class DevelopersMenuLogsHistoryScreenMediator final : public DevelopersPageMediator<DevelopersMenuLogsHistoryScreenView> {
    using Page = DevelopersMenuLogsHistoryScreenView;
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<ILogController> LogController{this};

    void OnViewEnable() override;
    // Drops the bound file before going to the menu.
    void OnBack() override;
    void AskToDelete();
};

class DevelopersMenuLogTextScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuLogTextScreenView>;
    inline static constexpr Event<> OnCopy{owner, "OnCopy"};

    void SetContent(const LogFile& file);
    void ReadOn(); // who is at the end stays there

private:
    Widget<Button> buttonCopyLog{this, "buttonCopyLog"};
    Widget<Label> header{this, "header"};
    Widget<ui::RecyclingList> text{this, "text"};

    void BindWidgets() override { BindTorvikEvent(buttonCopyLog->OnClick, OnCopy); }

    // Empty until SetContent has run, and ReadOn uses it without a check, so SetContent comes
    // first. A new file gets a new tail, which starts at byte 0 with no rows.
    std::optional<LogTail> tail;
};

// Shows the file that the history page has bound.
class DevelopersMenuLogTextScreenMediator final : public DevelopersPageMediator<DevelopersMenuLogTextScreenView> {
    using Page = DevelopersMenuLogTextScreenView;
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IInjectionBinder> InjectionBinder{this};

    void OnViewEnable() override;
    void OnViewDisable() override;
    // Goes to the list and not to the menu, and leaves the file bound. The list binds another in
    // its place or unbinds it on its own way back.
    void OnBack() override { ScreensController->Show(ui::Screens::DevelopersMenuLogsHistory, ui::Transition::LeftToRight); }

    // Kept from enabling to disabling, because the repeated call is cancelled by it.
    IAsyncResolver::CallId callId = IAsyncResolver::DefaultCallId;
};
}
