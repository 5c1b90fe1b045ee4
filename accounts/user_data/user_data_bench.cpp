#include <benchmark/benchmark.h>
#include <QTemporaryDir>
#include "accounts/user_data/internal/user_data_journal.h"
#include "accounts/user_data/user_account.h"
#include "accounts/user_data/user_data_serializer.h"
#include "accounts/user_data/user_palaces.h"
#include "engine/device/device.h"
#include "engine/files/storage.h"

namespace accounts {
namespace {

// The main thread's work in the frame of a change.
struct LostHeart {
    UserAccount node;
    void Change() { node.ChangeHearts(node.Hearts() == 4 ? 5 : 4, 1'741'944'413); }
};

struct NoteOf200 {
    UserPalaces node;
    bool isOwl = false;
    NoteOf200() {
        for (int item = 0; item < 200; ++item) node.UpdateNote(1 + item / 50, "item" + QString::number(item), "a heron stands inside");
    }
    void Change() { node.UpdateNote(1, "item7", (isOwl = !isOwl) ? "an owl" : "a fox"); }
};

template <class Deed> void keepInJournal(benchmark::State& state) {
    QTemporaryDir data;
    Storage::SetFolders({.data = data.path()});
    const Device device(DeviceProfile::Phone());
    UserDataJournal journal("user");
    Deed deed;
    for (auto _ : state) {
        deed.Change();
        journal.Keep({{deed.node.DtoKey(), UserDataSerializer::Serialize(deed.node)}});
    }
}

template <class Deed> void keepInFile(benchmark::State& state) {
    QTemporaryDir data;
    Deed deed;
    for (auto _ : state) {
        deed.Change();
        Storage::Write(data.filePath("node"), UserDataSerializer::Serialize(deed.node).toUtf8());
    }
}

void fewTimes(benchmark::internal::Benchmark* measure) { measure->UseRealTime()->Iterations(500)->Unit(benchmark::kMicrosecond); }

BENCHMARK(keepInJournal<LostHeart>)->Name("keeping a change/ours")->Apply(fewTimes);
BENCHMARK(keepInFile<LostHeart>)->Name("keeping a change/a file written anew")->Apply(fewTimes);
BENCHMARK(keepInJournal<NoteOf200>)->Name("keeping a note of 200/ours")->Apply(fewTimes);
BENCHMARK(keepInFile<NoteOf200>)->Name("keeping a note of 200/a file written anew")->Apply(fewTimes);
}
}
