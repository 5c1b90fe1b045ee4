#pragma once
#include "analytics/internal/event_sender.h"
#include "analytics/internal/listener.h"
#include "records/lessons/curriculum.h"
#include "services/config/config_controller.h"

namespace analytics {

// Which of one area's events are reported, and how. Its PostConstruct is the list.
class Reports : public Listener<> {
protected:
    Inject<EventSender> Sender{this};

    void Send(const QString& name, const Parameters& parameters = {}) const { Sender->SendEvent(name, parameters); }
    template <class... Ts> void Report(const Event<Ts...>& event, const char* name) {
        On(event, [this, name] { Send(name); });
    }

    // A feature's service, when it is needed: the start-up makes none for the sake of its statistics.
    template <class T> std::shared_ptr<T> Get() const { return InjectionBinder->Get<T>(); }

    // Without it the handler ends, and its event is left out.
    template <class T> static const T& Required(const T* record, const char* what) {
        return record ? *record : throw std::runtime_error(std::string("Not reported: there is no ") + what);
    }

    // The events of these lessons have twins whose names begin with "mpi_".
    bool CheckIsMemoryPalacesIntroLesson(const records::Lesson& lesson) const {
        const auto& intro = Get<services::IConfigController>()->Config().MemoryPalaces.LessonIntro;
        return intro.Enabled && intro.ModuleId == lesson.ModuleId;
    }

private:
    Inject<IInjectionBinder> InjectionBinder{this};
};
}
