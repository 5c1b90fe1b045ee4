// Prints each measure beside what it is compared with. A pair shares its name up to the last "/":
// "dispatch/ours" and "dispatch/Qt signals". A measure without a partner stands alone.
#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <cstdio>
#include <map>
#include <string>

namespace {
struct Report final : benchmark::BenchmarkReporter {
    struct Run {
        std::string rival;
        double time;
        const char* unit;
    };
    std::map<std::string, double> ours;
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<benchmark::BenchmarkReporter::Run>& runs) override {
        for (auto& run : runs) {
            std::string name = run.run_name.function_name;
            if (run.error_occurred) {
                std::printf("%s: failed: %s\n", name.c_str(), run.error_message.c_str());
                failed = true;
                continue;
            }
            auto slash = name.rfind('/');
            std::string what = name.substr(0, slash), who = slash == std::string::npos ? "ours" : name.substr(slash + 1);
            double time = run.GetAdjustedRealTime();
            const char* unit = benchmark::GetTimeUnitString(run.time_unit);
            if (who == "ours") {
                ours[what] = time;
                std::printf("%-44s ours %10.2f %s", what.c_str(), time, unit);
                for (auto& [counter, value] : run.counters) std::printf("  %s %.4g", counter.c_str(), double(value));
                std::printf("\n");
            } else {
                std::printf("%-44s ours %10.2f %s  %s %10.2f %s  ratio %.2f\n", what.c_str(), ours[what], unit, who.c_str(), time, unit,
                            ours[what] / time);
            }
            std::fflush(stdout);
        }
    }
    bool failed = false;
};
}

int main(int argc, char** argv) {
    benchmark::Initialize(&argc, argv);
    QGuiApplication app(argc, argv);
    Report report;
    benchmark::RunSpecifiedBenchmarks(&report);
    return report.failed;
}
