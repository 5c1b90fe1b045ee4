/*
 * Binds the audio interface to the Android controller, which also requests the audio focus.
 */
#include "services/audio/audio_module.h"
#include "services/audio/internal/audio_controller.h"

namespace services {

void AudioModule::PostConstruct() { InjectionBinder->Bind<IAudioController, AudioControllerAndroid>(); }
}
