/*
 * Starts the app's context with the widgets, builds a page from a piece of template text and lets
 * a test look up its parts, pass time and record signals. Open comes first, because Get searches
 * the page that it has made.
 */
#pragma once
#include "engine_layer/torvik_app_extension.h"
#include "tests/support/context_fixture.h"
#include "tests/support/patience.h"
#include "ui/widgets/widgets_module.h"

// A page made of the kit's pieces, with their views.
class KitTest : public ContextTest {
protected:
    KitTest() { Corvane::Context()->AddExtension<TorvikAppExtension>().AddModule<ui::WidgetsModule>().Start(); }

    void Open(const QString& content) {
        page = &templates.Make(Template("import Kit\nPage {\n" + content + "\n}"), *stage.Top());
        ASSERT_TRUE(QTest::qWaitForWindowActive(&window.Surface(), patienceMs));
        Frames();
    }

    // A widget, or the view on it.
    template <class W> W& Get(const char* name) {
        auto* node = page->Find(name);
        if (!node) throw std::runtime_error(std::string("nothing is called ") + name);
        // A scene node is cast itself, and another type throws std::bad_cast; anything else is
        // looked up on the node.
        if constexpr (std::derived_from<W, SceneNode>)
            return dynamic_cast<W&>(*node);
        else
            return *node->Get<W>();
    }

    // For the stage and for the templates' own animations.
    void Pass(double seconds) {
        // Time goes in steps of a hundredth, for stage and animations in turn: 0.25 seconds are 25
        // steps.
        for (int frame = 0; frame < qRound(seconds * 100); ++frame) {
            Frames(1, 0.01);
            animations.Pass(0.01);
        }
    }

    template <class... Ts> void Note(Signal<Ts...>& signal, std::string word) {
        signal.Add({owner.get(), [this, word](Arg<Ts>...) { heard.push_back(word); }});
    }

    template <class T> void NoteValue(Signal<T>& signal, std::string word) {
        // The value follows the word after a space, so "count" with 3 is heard as "count 3".
        signal.Add({owner.get(), [this, word](Arg<T> value) { heard.push_back(word + " " + QVariant(value).toString().toStdString()); }});
    }

    SteppedAnimations animations;
    SceneNode* page = nullptr;
};
