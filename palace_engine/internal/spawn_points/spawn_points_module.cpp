/*
 * Binds the spawn point interface to its controller, so that others inject ISpawnPointsController
 * and need not know the class.
 */
#include "palace_engine/internal/spawn_points/spawn_points_module.h"
#include "palace_engine/internal/spawn_points/spawn_points.h"
#include "palace_engine/internal/spawn_points/spawn_points_controller.h"

namespace palace_engine {

void SpawnPointsModule::PostConstruct() { InjectionBinder->Bind<ISpawnPointsController, SpawnPointsController>(); }
}
