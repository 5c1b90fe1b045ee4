/*
 * Draws a finished module beside the next thing to do. Both halves use ActivitySummary, which
 * formats its figures through one shared helper, so a module and a palace look alike. The offer's
 * text, button label and event are set together in Offer, so that the button does what it says.
 */
#include "lesson_screens/view/results/module_complete_screen_view.h"
#include "engine/format.h"
#include "engine/sound/audio.h"

namespace lesson_screens {

// With 3 of 5 the label reads "3/5". With a maximum of 0 it is hidden, so the tick that 0 == 0
// would give a module isn't seen.
static void showActivityFigure(Label& figure, int count, int max, bool isTicked) {
    figure.SetText(Format("{0}/{1}", count, max));
    figure.SetActive(max > 0);
    figure.SetProperty("ticked", isTicked);
}

void ActivitySummary::ShowModule(const records::ModuleInfo& module, const records::ModuleStatistics& statistics, const Image& picture) {
    // The names are bound by position, so a change in the order of the fields in ModuleStatistics
    // would swap the figures without a compile error.
    const auto [completed, lessonsMax, gained, lociMax] = statistics;
    title->SetText(module.userTitle);
    icon->SetImage(picture);
    showActivityFigure(*lessons, completed, lessonsMax, completed == lessonsMax);
    showActivityFigure(*loci, gained, lociMax, gained == lociMax);
}

void ActivitySummary::ShowPalace(const QString& name, const Image& picture, int unlockedLoci, int maxLoci) {
    title->SetText(name);
    icon->SetImage(picture);
    // A palace has no lesson count. ShowModule brings the label back, as its figure sets the
    // visibility anew.
    lessons->SetActive(false);
    // A palace is not ticked, even when all its loci are unlocked, as in 8/8.
    showActivityFigure(*loci, unlockedLoci, maxLoci, false);
}

void ModuleCompleteScreenView::OnViewEnable() {
    // Only the menu button is bound here. The event of the other one depends on the offer, which
    // isn't known until the pictures are loaded.
    BindTorvikEvent(buttonGoToMenu->OnClick, OnGoToMenu);
    Audio::Now().Play("module-complete");
}

void ModuleCompleteScreenView::ShowCompletedModule(const records::ModuleInfo& module, const records::ModuleStatistics& statistics,
                                                   const Image& icon) {
    completedModule->ShowModule(module, statistics, icon);
}

void ModuleCompleteScreenView::ShowNextModule(const records::ModuleInfo& module, const records::ModuleStatistics& statistics,
                                              const Image& icon) {
    nextActivity->ShowModule(module, statistics, icon);
    Offer("Next module", "Start " + module.userTitle, OnNextModule);
}

void ModuleCompleteScreenView::ShowPalace(const QString& title, const Image& icon, int unlockedLoci, int maxLoci) {
    nextActivity->ShowPalace(title, icon, unlockedLoci, maxLoci);
    Offer("Now it’s time for practice!", "Go to all palaces", OnGoToPalaces);
}

void ModuleCompleteScreenView::Offer(const QString& message, const QString& buttonLabel, const Event<>& event) {
    textNextActivityMessage->SetText(message);
    buttonNextActivity->SetKind(ui::LessonButtonKind::Custom, buttonLabel);
    // The same button sends OnNextModule or OnGoToPalaces, depending on the caller. OnViewDisable
    // removes this binding along with that of the menu button.
    BindTorvikEvent(buttonNextActivity->onClick, event);
}

// The message, the summary and the button go together, because a button left visible here would
// have no event bound to it.
void ModuleCompleteScreenView::ShowNoNextAction() {
    textNextActivityMessage->SetActive(false);
    nextActivity->Node().SetActive(false);
    buttonNextActivity->SetActive(false);
    noActivity->SetActive(true);
}
}
