/*
 * Remembers the routines handed to it, so that those still running can be stopped when it is
 * destroyed. Keep first drops finished ids, so the list does not grow with them.
 */
#pragma once
#include <vector>
#include "engine_layer/coroutine_provider.h"

class CoroutineProvider final : public Object, public ICoroutineProvider {
    std::vector<Routines::Id> started;

    void PreDestroy() override {
        for (auto id : started) Routines::Now().Stop(id);
    }

    void StopCoroutine(Routines::Id& routine) override { Routines::Now().Stop(std::exchange(routine, 0)); }

    Routines::Id Keep(Routines::Id routine) override {
        std::erase_if(started, [](auto id) { return !Routines::Now().IsRunning(id); });
        started.push_back(routine);
        /* PreDestroy may have gone through the list already, so a latecomer is stopped here. */
        if (IsDestroyed()) Routines::Now().Stop(routine);
        return routine;
    }
};
