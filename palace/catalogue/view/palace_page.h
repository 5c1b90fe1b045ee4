#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine/format.h"
#include "palace/catalogue/palace_pictures.h"
#include "palace/visit/memory_palace_controller.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "services/storage/load_pictures.h"
#include "ui/reuse_children.h"
#include "ui/screens/screen_mediator.h"

namespace palace {

// What a button says that leads into a palace. Developers see which version they would get.
inline QString enterLabel(int palaceBundleVersion, bool devModeEnabled, bool collapsed) {
    return devModeEnabled ? Format("Enter v.{0}", palaceBundleVersion) : collapsed ? "Enter 3D" : "Enter the 3D palace";
}

inline QString lociLabel(PalaceLociCount count) { return Format("{0}/{1}", count.unlocked, count.max); }

// A screen made of a PalacePage: a spinner until its pictures are there, then a list.
class PalacePageView : public ui::ScreenViewCanvas {
public:
    void ShowLoading(bool isLoading) {
        loading->SetActive(isLoading);
        content->SetActive(!isLoading);
    }

    double Place() const { return content->ScrollPosition(); }
    void SetPlace(double place) {
        content->LayOut(); // or there would be nothing yet to scroll over
        content->SetScrollPosition(place);
    }

protected:
    // The page's cards, as many as that. `bind` gets each of them once, when it is first used.
    template <class Card> std::vector<Card*> Cards(Panel& container, const char* templateName, std::size_t count, auto bind) {
        const auto cards = ui::reuseChildren<Card>(container, templateName, count);
        for (; boundCards < cards.size(); ++boundCards) bind(*cards[boundCards]);
        return cards;
    }

private:
    Widget<Panel> loading{this, "loading"};
    Widget<ScrollView> content{this, "list"};
    std::size_t boundCards = 0;
};

template <class V> class PalacePageMediator : public ui::ScreenMediator<V> {
protected:
    virtual void Draw() = 0;

    void DrawWhenFetched(const QStringList& urls) {
        this->View->ShowLoading(true);
        services::loadPictures(*StorageController, urls, this, [this](const std::vector<Image>&) {
            this->View->ShowLoading(false);
            DrawAndFollow();
        });
    }

    // The user may change something on another device.
    void DrawAndFollow() {
        Draw();
        if (this->View->Enabled()) this->EventMap->Map(accounts::UserDataEvent::Overtaken, this, [this] { Draw(); });
    }

    bool IsDevMode() const { return SettingsController->Get(services::Settings::PalacesDevMode); }

    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    Inject<services::ISettingsController> SettingsController{this};

private:
    Inject<services::IStorageController> StorageController{this};
};
}
