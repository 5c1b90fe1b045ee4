#include <benchmark/benchmark.h>
#include <QTemporaryDir>
#include "accounts/user_data/internal/user_data_journal.h"
#include "accounts/user_data/user_account.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine/device/device.h"
#include "engine/files/storage.h"

namespace accounts {
namespace {

// The main thread's work in the frame in which a heart is lost.
template <class Keep> void loseHearts(benchmark::State& state, Keep keep) {
    UserAccount account;
    for (auto _ : state) {
        account.ChangeHearts(account.Hearts() == 4 ? 5 : 4, 1'741'944'413);
        keep(UserDataSerializer::Serialize(account));
    }
}

void keepInJournal(benchmark::State& state) {
    QTemporaryDir data;
    Storage::SetFolders({.data = data.path()});
    const Device device(DeviceProfile::Phone());
    UserDataJournal journal("user");
    loseHearts(state, [&](const QString& text) { journal.Keep({{"account", text}}); });
}

void keepInFile(benchmark::State& state) {
    QTemporaryDir data;
    loseHearts(state, [&](const QString& text) { Storage::Write(data.filePath("account"), text.toUtf8()); });
}

BENCHMARK(keepInJournal)->Name("keeping a change/ours")->UseRealTime()->Iterations(500)->Unit(benchmark::kMicrosecond);
BENCHMARK(keepInFile)->Name("keeping a change/a file written anew")->UseRealTime()->Iterations(500)->Unit(benchmark::kMicrosecond);
}
}
