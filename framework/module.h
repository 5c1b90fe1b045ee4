#pragma once
#include "framework/commands/command_binder.h"
#include "framework/core/context.h"

// A feature. Its PostConstruct says what it binds: read it like a table of contents.
class Module : public Object {
protected:
    Inject<IContext> Context{this};
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<ICommandBinder> CommandBinder{this};
    Inject<IMediationBinder> MediationBinder{this};

    // It is made in the same start, after this one.
    template <class M> void AddModule() { Context->AddModule<M>(); }
};
