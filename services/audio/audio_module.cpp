#include "app/audio/audio_module.h"
#include "app/audio/internal/audio_controller.h"

namespace app {

void AudioModule::PostConstruct() { InjectionBinder->Bind<IAudioController, AudioControllerAndroid>(); }
}
