/*
 * Lists the log files with the newest first and follows the chosen one while it is being written.
 * A click binds the file in the injection binder, and the text page takes it from there, so the
 * list has to come before the text. That page then reads on at intervals and when the app comes
 * back from a pause, and its list is told only how many rows are new.
 */
#include "profile/developers_menu/view/log_pages.h"
#include "engine/files/storage.h"
#include "engine_layer/app_controller.h"
#include "ui/reuse_children.h"

namespace profile {

void DevelopersMenuLogsHistoryScreenView::SetLogs(const std::vector<LogFile>& files) {
    noLogsMessage->SetActive(files.empty());
    content->SetActive(!files.empty());
    auto file = files.begin();
    for (auto* button : ui::reuseChildren<Button>(*containerLogButtons, "LogButtonComponent", files.size())) {
        button->SetText(file->GetNameWithoutExtension());
        // A reused button still has the binding of the file it showed before, and a click would
        // send that one too.
        UnbindTorvikEvent(button->OnClick);
        BindTorvikEvent(button->OnClick, OnLog, *file++);
    }
}

void DevelopersMenuLogsHistoryScreenMediator::OnViewEnable() {
    OnView(Page::OnDelete, [this] { AskToDelete(); });
    OnView(Page::OnLog, [this](const LogFile& file) {
        InjectionBinder->RebindValue(std::make_shared<LogFile>(file));
        ScreensController->Show(ui::Screens::DevelopersMenuLogText, ui::Transition::RightToLeft);
    });

    auto files = LogController->GetLogFiles().value_or(std::vector<LogFile>());
    const auto yearFirst = [](const LogFile& file) { return file.GetName().mid(6, 4) + file.GetName(); }; // of "MM.dd.yyyy HH.mm.ss"
    // As they stand, the names would put "12.31.2023" above "01.02.2024". The keys start with
    // "2023" and "2024", so the later year comes first.
    std::ranges::sort(files, std::greater(), yearFirst);
    View->SetLogs(files);
}

void DevelopersMenuLogsHistoryScreenMediator::OnBack() {
    // Leaving for the menu ends the use of the chosen file. Coming back from the text page does
    // not pass here.
    InjectionBinder->Unbind<LogFile>();
    DevelopersPageMediator::OnBack();
}

void DevelopersMenuLogsHistoryScreenMediator::AskToDelete() {
    const auto deleteAll = [this] {
        LogController->DeleteLogFiles();
        View->SetLogs({});
        Tell("You're a monster!");
    };
    Ask({"Are you sure ?", "What these tiny cute txt-files ever done to you ? Have mercy on them...", "I take full responsibility",
         "Forgive"},
        deleteAll, [this] { Tell("What a great person!"); });
}

void DevelopersMenuLogTextScreenView::SetContent(const LogFile& file) {
    header->SetText(file.GetNameWithoutExtension());
    // The tail has to be set first, since both the cell callback and ReadOn use it. The list
    // starts empty and gets its rows from ReadOn.
    tail.emplace(file.path);
    text->ReloadData({}, [this](Panel& cell, int index) { cell.SetProperty("line", tail->Rows().at(index)); });
    ReadOn();
}

void DevelopersMenuLogTextScreenView::ReadOn() {
    constexpr double rowHeight = 51;
    const auto added = tail->ReadOn();
    if (!added) return;
    auto& list = text->Item();
    // Asked before the rows are added, as they make the list longer. One row of slack is allowed:
    // with an extent of 1020, a position from 969 on counts as the end.
    const bool wasAtTheEnd = list.ScrollPosition() >= list.Extent() - rowHeight;
    text->AddRows(added, {"LogRow", rowHeight});
    if (wasAtTheEnd) list.SetScrollPosition(list.Extent());
}

void DevelopersMenuLogTextScreenMediator::OnViewEnable() {
    const LogFile file = *InjectionBinder->Get<LogFile>();
    OnView(Page::OnCopy, [this, file] {
        // The file can be gone or unreadable by the time of the click, and that ends in a message.
        try {
            Copy(file.ReadContent(), "Log", "Log copied to clipboard.");
        } catch (const StorageException&) { Tell("Log", "The file cannot be read."); }
    });
    EventMap->Map(::AppEvent::Pause, this, [this](bool paused) {
        if (!paused) View->ReadOn();
    });
    callId = AsyncResolver->IntervalCall({&*View, &Page::ReadOn}, 1);
    View->SetContent(file);
}

void DevelopersMenuLogTextScreenMediator::OnViewDisable() {
    // The repeated call points at the view, so it has to stop when the page is disabled.
    AsyncResolver->CancelCall(callId);
    DevelopersPageMediator::OnViewDisable();
}
}
