/*
 * Declares the landscape variant of the lesson header, which adds a setter to the shared view and
 * overrides the mediator's construction and menu click.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "lesson_screens/view/header/lesson_header.h"

namespace lesson_screens {

class LessonHeaderLandscapeScreenView final : public LessonHeaderView {
public:
    void SetElements(const QString& title, int lessonNumber);
};

class LessonHeaderLandscapeScreenMediator final : public LessonHeaderMediator {
    static constexpr double ShowScreenFromLandscapeModeTimeout = 0.1;

    /* Through this the base mediator updates hearts and menu, so neither needs code here. */
    LessonHeaderView& Header() const override { return *View; }
    void PostConstruct() override;
    void OnMenu() override;

    Inject<LessonHeaderLandscapeScreenView> View{this};
    Inject<IAsyncResolver> AsyncResolver{this};
};
}
