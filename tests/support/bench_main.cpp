// Prints each measure beside what it is compared with, a line for each pair. A pair shares its name up to the last "/":
// "dispatch/ours" and "dispatch/Qt signals". A measure without a partner stands alone. One that is no time has its unit as its label.
#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <algorithm>
#include <cstdio>
#include <string>

namespace {
using Run = benchmark::BenchmarkReporter::Run;

struct Result {
    explicit Result(const Run& measured) : run(measured) {
        auto& name = run.run_name.function_name;
        auto slash = name.rfind('/');
        // "dispatch/Qt signals" gives "dispatch" and "Qt signals". Without a slash the whole name
        // is kept and counts as ours. Arguments are added to the name, so that runs pair up only
        // with those of equal arguments.
        what = name.substr(0, slash);
        who = slash == name.npos ? "ours" : name.substr(slash + 1);
        if (!run.run_name.args.empty()) what += " " + run.run_name.args;
    }

    bool IsOurs() const { return who == "ours"; }
    // Undoes the run's own unit, so that partners with different units can be compared: 5 ms
    // become 0.005.
    double Seconds() const { return run.GetAdjustedRealTime() / benchmark::GetTimeUnitMultiplier(run.time_unit); }

    Run run;
    std::string what;
    std::string who;
};

// Both times are printed in the unit or label of the first. A ratio below 1 means that ours took
// less.
void printLine(const Result& ours, const Result* other) {
    auto unit = ours.run.time_unit;
    auto printTime = [&](const Result& result, int width) {
        std::printf("  %-*s %10.2f %-2s", width, result.who.c_str(), result.Seconds() * benchmark::GetTimeUnitMultiplier(unit),
                    ours.run.report_label.empty() ? benchmark::GetTimeUnitString(unit) : ours.run.report_label.c_str());
    };
    std::printf("%-44s", ours.what.c_str());
    printTime(ours, 4);
    if (other) {
        printTime(*other, 20);
        std::printf("  ratio %.2f", ours.Seconds() / other->Seconds());
    }
    for (auto& [name, counter] : ours.run.counters) std::printf("  %s %.4g", name.c_str(), counter.value);
    std::printf("\n");
}

class Report final : public benchmark::BenchmarkReporter {
public:
    bool HasFailures() const { return hasFailures; }

private:
    bool ReportContext(const Context&) override { return true; }

    void ReportRuns(const std::vector<Run>& runs) override {
        for (auto& run : runs) {
            if (run.error_occurred) {
                std::printf("%s: failed: %s\n", run.benchmark_name().c_str(), run.error_message.c_str());
                // A failed run is not stored, so its partner is printed alone, and main returns an
                // error.
                hasFailures = true;
            } else {
                results.emplace_back(run);
            }
        }
    }

    // Waits for all runs, as a partner may come later. A result of ours that has a partner is
    // passed over here and printed when the loop reaches that partner, so two partners give two
    // lines.
    void Finalize() override {
        for (auto& result : results) {
            auto isPartner = [&](const Result& other) { return other.what == result.what && other.IsOurs() != result.IsOurs(); };
            auto partner = std::find_if(results.begin(), results.end(), isPartner);
            if (partner == results.end())
                printLine(result, nullptr);
            else if (partner->IsOurs())
                printLine(*partner, &result);
        }
    }

    std::vector<Result> results;
    bool hasFailures = false;
};
}

int main(int argc, char** argv) {
    // Takes the benchmark flags out of argv before Qt reads the rest.
    benchmark::Initialize(&argc, argv);
    QGuiApplication app(argc, argv);
    Report report;
    auto count = benchmark::RunSpecifiedBenchmarks(&report);
    // A filter that matches nothing counts as a failure, too.
    return count == 0 || report.HasFailures();
}
