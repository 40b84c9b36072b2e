// Measures the engine at 1280x720, without a display, and prints one JSON object. Times are medians. Whatever two are
// compared take turns, so that a busy machine slows both alike.
//
//     draw_calls         in a frame
//     idle_allocations   calls of `new` on the main thread in a frame without input
//     frame_ms           a whole frame, to its last pixel
//     floor_ms           the same triangles in a bare loop; see BareLoop
//     frame_vs_floor     the one over the other
//     main_thread_ms     a frame without rasterising
//     growth_4x          that with four times the objects, the same ones on the screen, over that without

#include <chrono>

#include "Allocations.h"
#include "BareLoop.h"
#include "BenchScene.h"
#include "platform/engine/Engine.h"
#include "platform/json/Json.h"
#include "platform/render/gl/Rasterizer.h"
#include "platform/storage/Files.h"
#include "platform/values/Hashes.h"

namespace tarvello {
namespace {

constexpr int Rounds = 10;
constexpr int FramesPerRound = 12;

class Samples {
public:
    void Add(double value) { _values.push_back(value); }

    /// In milliseconds.
    template <class Work>
    void Time(const Work& work) {
        const auto start = std::chrono::steady_clock::now();
        work();
        Add(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }

    double Median() {
        std::ranges::sort(_values);
        return _values[_values.size() / 2];
    }

private:
    std::vector<double> _values;
};

double Rounded(double value) {
    return std::round(value * 100) / 100;
}

class Bench {
public:
    explicit Bench(const std::filesystem::path& dataFolder)
        : _engine({.DataFolder = dataFolder, .Clock = &_clock, .Seed = 1, .Headless = true}) {
        _engine.GetStage().Load(BuildBenchScene);
        for (int frame = 0; frame < FramesPerRound; ++frame) RunWholeFrame();
    }

    void MeasureFrames(Json& report) {
        const BareLoop bare{_engine.Picture()};
        Samples whole, floor, allocations;
        for (int frame = 0; frame < Rounds * FramesPerRound; ++frame) {
            whole.Time([this] { RunWholeFrame(); });
            floor.Time([&] { bare.DrawFrame(); });

            const int64_t before = AllocationCount();
            RunWholeFrame();
            allocations.Add(static_cast<double>(AllocationCount() - before));
        }
        report.Set("draw_calls", _engine.Picture().Batches().size());
        report.Set("idle_allocations", static_cast<int>(allocations.Median()));
        report.Set("frame_ms", Rounded(whole.Median()));
        report.Set("floor_ms", Rounded(floor.Median()));
        report.Set("frame_vs_floor", Rounded(whole.Median() / floor.Median()));
    }

    void MeasureGrowth(Json& report) {
        Samples plain, grown;
        for (int round = 0; round < Rounds; ++round) {
            TimeMainThread(plain);
            Node& hinterland = AddHinterland(_engine.GetStage().GetScene());
            TimeMainThread(grown);
            hinterland.Destroy();
        }
        report.Set("main_thread_ms", Rounded(plain.Median()));
        report.Set("growth_4x", Rounded(grown.Median() / plain.Median()));
    }

private:
    void RunFrame() {
        _clock.Advance(1.0 / 60);
        _engine.RunFrame();
    }

    void RunWholeFrame() {
        RunFrame();
        _engine.GetRasterizer().Draw(_engine.Picture(), Rasterizer::Target::Offscreen);
        _engine.GetRasterizer().Finish();
    }

    void TimeMainThread(Samples& samples) {
        for (int frame = 0; frame < FramesPerRound; ++frame) samples.Time([this] { RunFrame(); });
    }

    VirtualClock _clock;
    Engine _engine;
};

Json Measure(const std::filesystem::path& dataFolder) {
    Bench bench{dataFolder};
    Json report;
    bench.MeasureFrames(report);
    bench.MeasureGrowth(report);
    return report;
}

}  // namespace
}  // namespace tarvello

int main() try {
    using namespace tarvello;
    const auto dataFolder = std::filesystem::temp_directory_path() / ("tarvello-bench-" + NewGuid());
    fmt::print("{}\n", Measure(dataFolder).ToString());
    Files::Delete(dataFolder);
} catch (const std::exception& error) {
    fmt::print(stderr, "The benchmark cannot run: {}\n", error.what());
    return 1;
}
