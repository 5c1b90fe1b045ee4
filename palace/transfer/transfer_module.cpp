#include "palace/transfer/transfer_module.h"
#include "palace/transfer/transfer_controller.h"

namespace palace {
namespace {
struct TransferSwitchedOff final : Object, ITransferController, ITransferPalacesController {
    bool FeatureEnabled() const override { return false; }
    int GetUrgentCount() const override { return 0; }
};
}

// to come: re-recall itself. Without palaces there is nothing to recall.
void TransferModule::PostConstruct() {
    InjectionBinder->Bind<ITransferController, TransferSwitchedOff>();
    InjectionBinder->Bind<ITransferPalacesController, TransferSwitchedOff>();
}
}
