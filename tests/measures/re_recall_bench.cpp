/*
 * Measures scrolling through a list of 200 rooms whose recalls are under way. The data is built in
 * memory and on disk first, then the screen is made and scrolled from top to bottom, one timed
 * frame per position. The times stand beside a sixtieth of a second.
 */
#include <QTemporaryDir>
#include "engine/device/clock.h"
#include "palace/transfer/transfer_controller.h"
#include "tests/support/data_in_memory.h"
#include "tests/support/lessons_list_samples.h"
#include "tests/support/measured_frames.h"

namespace palace {
namespace {
constexpr int measuredRooms = 200;

// The order counts: the config is written to the data folder and loaded, and the transfers are
// stored, before the transfer controller is initialized.
void startWithRoomsUnderWay(const QTemporaryDir& files) {
    start::lessons_list::startWithSettings<DataInMemoryModule>(files.path());
    records::Config config;
    config.Transfer.EnabledTransfers = TransferType::MemoryPalaceRoom;
    for (int id = 1; id <= 6; ++id)
        config.Transfer.Milestones.push_back({TransferMilestoneId(id), 72'000, 86'400, 86'400, TransferMilestoneLevel::Level1, "1d"});
    auto& palace = config.MemoryPalaces.Palaces.emplace_back(records::MemoryPalaceData{.Id = 1});
    auto& stored = Corvane::Get<accounts::IUserDataController>()->LoadedData().Transfer;
    for (int i = 0; i < measuredRooms; ++i) {
        const auto alias = QString::number(i);
        palace.Rooms.push_back({.Id = i + 1, .Index = i, .Alias = alias, .Title = "Room " + alias});
        // The key joins the palace's id and the room's alias, so "1#7" means room 7 of palace 1.
        // Milestones go round from 1 to 5: room 4 has 5 and room 5 has 1 again. The times lie 700
        // apart, up to 139,300 back for the last room, so the cards differ.
        stored.AddTransfer({TransferType::MemoryPalaceRoom, "1#" + alias, TransferMilestoneId(1 + i % 5), transferNow() - 700 * i});
    }
    Storage::Write(files.filePath("resources/config"), config.ToJson().toUtf8());
    Corvane::Get<services::IConfigController>()->Load();
    Corvane::Get<ITransferController>()->Initialize();
}

void framesOfTransferCards(benchmark::State& state) {
    const QTemporaryDir files;
    Runtime runtime(DeviceProfile::Phone());
    runtime.window.Show();
    Clock::SetNow(QDateTime::currentDateTimeUtc());
    startWithRoomsUnderWay(files);
    auto& layer = Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens02Expand);
    auto& list = dynamic_cast<ScrollView&>(*runtime.templates.Make(start::template_samples::pathOf("TransferScreen"), layer).Find("list"));
    for (auto _ : state) {
        std::vector<double> frames;
        // Positions rise by 200 and stay below the extent, which is asked for again each time.
        for (double to = 0; to < list.Extent(); to += 200) // as fast as a flick gets
            frames.push_back(secondsOfAFrame(runtime, [&] { list.SetScrollPosition(to); }));
        reportSlowFrames(state, frames);
    }
    // Stops the app while the runtime and the folder still exist, then undoes the clock set above,
    // so that later benchmarks in this process do not inherit it.
    Corvane::Stop();
    Clock::Reset();
}

BENCHMARK(framesOfTransferCards)->Name("re-recall: 200 cards count down and scroll/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("re-recall: 200 cards count down and scroll/a frame")->Apply(measureOnce);
}
}
