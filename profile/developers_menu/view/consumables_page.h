/*
 * Lets a tester change hearts and loci by hand. A click becomes an event of the view, and the
 * mediator answers it with a call to the hearts or loci controller and then a message. Where there
 * is nothing to take away, reset or fill up, the handler returns before both, so a message also
 * shows that the controller was called. The view holds no amounts.
 */
#pragma once
#include "learning/hearts/hearts_controller.h"
#include "learning/loci/loci_controller.h"
#include "profile/developers_menu/view/developers_page.h"

namespace profile {

class DevelopersMenuConsumablesScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuConsumablesScreenView>;
    inline static constexpr Event<> OnHeartsDeductOne{owner, "OnHeartsDeductOne"};
    inline static constexpr Event<> OnHeartsDeductAll{owner, "OnHeartsDeductAll"};
    inline static constexpr Event<> OnHeartsRestoreAll{owner, "OnHeartsRestoreAll"};
    inline static constexpr Event<> OnLociAdd10{owner, "OnLociAdd10"};
    inline static constexpr Event<> OnLociDeductAll{owner, "OnLociDeductAll"};
    inline static constexpr Event<> OnLociSpentReset{owner, "OnLociSpentReset"};

private:
    Widget<Button> buttonHeartsDeductOne{this, "buttonHeartsDeductOne"}, buttonHeartsDeductAll{this, "buttonHeartsDeductAll"},
        buttonHeartsRestoreAll{this, "buttonHeartsRestoreAll"}, buttonLociAdd10{this, "buttonLociAdd10"},
        buttonLociDeductAll{this, "buttonLociDeductAll"}, buttonLociSpentReset{this, "buttonLociSpentReset"};

    /* The base calls this from its PostConstruct, after binding the back button. That method is
       final there, so a page adds its own bindings here. */
    void BindWidgets() override {
        BindTorvikEvent(buttonHeartsDeductOne->OnClick, OnHeartsDeductOne);
        BindTorvikEvent(buttonHeartsDeductAll->OnClick, OnHeartsDeductAll);
        BindTorvikEvent(buttonHeartsRestoreAll->OnClick, OnHeartsRestoreAll);
        BindTorvikEvent(buttonLociAdd10->OnClick, OnLociAdd10);
        BindTorvikEvent(buttonLociDeductAll->OnClick, OnLociDeductAll);
        BindTorvikEvent(buttonLociSpentReset->OnClick, OnLociSpentReset);
    }
};

class DevelopersMenuConsumablesScreenMediator final : public DevelopersPageMediator<DevelopersMenuConsumablesScreenView> {
    using Page = DevelopersMenuConsumablesScreenView;
    /* The amounts live in these two controllers, and the handlers ask for them at each click. */
    Inject<learning::IHeartsController> HeartsController{this};
    Inject<learning::ILociController> LociController{this};

    void OnViewEnable() override {
        OnView(Page::OnHeartsDeductOne, [this] { DeductHearts(1, "1 Heart Deducted"); });
        /* The count is read at the click and not when the page opens, so it still fits when hearts
           have changed in between. */
        OnView(Page::OnHeartsDeductAll, [this] { DeductHearts(HeartsController->Hearts(), "All Hearts Deducted"); });
        OnView(Page::OnHeartsRestoreAll, [this] {
            if (HeartsController->IsMaxHearts()) return;
            HeartsController->SetMaxHearts();
            Tell("Max Hearts Set", "Happy testing.");
        });
        /* Adding has no case with nothing to do, so there is no early return here. */
        OnView(Page::OnLociAdd10, [this] {
            LociController->AddLoci(10);
            Tell("10 Loci Added", "It's just unbelievable.");
        });
        OnView(Page::OnLociDeductAll, [this] {
            if (LociController->Loci() <= 0) return;
            /* The whole balance is the amount to deduct: with 30 loci this asks for 30. The check
               above keeps zero or a negative number from being passed. */
            LociController->DeductLoci(LociController->Loci());
            Tell("All Loci Deducted", "And this is a usual situation.");
        });
        OnView(Page::OnLociSpentReset, [this] {
            if (LociController->LociSpent() <= 0) return;
            LociController->ResetLociSpent();
            Tell("Loci Spent Reset", "You'll still see collected loci coins on your profile if you have any loci on your account.");
        });
    }

    /* Shared by both deduct buttons. With 3 hearts, one passes 1 and the other 3. With none left,
       neither the controller nor the message is reached. */
    void DeductHearts(int count, const QString& title) {
        if (HeartsController->IsNoHearts()) return;
        HeartsController->DeductHearts(count);
        Tell(title, "Happy testing.");
    }
};
}
