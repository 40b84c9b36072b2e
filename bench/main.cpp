// Measures the game at 1280x720, without a display, in a town of 2,000 objects that is being dragged about, and prints
// one JSON object. Times are medians, but for those of all threads, which are means: now and then a frame is painted
// all anew. A whole frame and its floor take turns, so that a busy machine slows both alike. The town has two kinds of
// houses, or with the argument `varied` every kind of building at every level; then the memory is measured after a look
// at each type and into most panels.
//
// What passes its limit is named as an error. The run fails for it only if a busy machine cannot be to blame.
//
//     draw_calls            the most in a frame
//     idle_allocations      calls of `new` on the main thread in a frame without input
//     memory_over_floor_mb  peak resident memory, the local server's included, above that of a window of the same
//                           size in which the rasterizer has drawn one quad
//     frame_ms              a whole frame, to its last pixel
//     floor_ms              the same triangles in a bare loop; see BareLoop
//     frame_vs_floor        the one over the other
//     main_thread_ms        the main thread's processor time for a frame, without rasterising
//     rest_vs_motion        the processor time of all threads for a frame at rest, over that while the town is dragged
//     industry_vs_town      the same for a frame at rest in the industry, with the sea hidden beneath it, over one in
//                           the town
//     shower_vs_sunshine    the same for a frame at rest in a shower, over one in sunshine
//     growth_4x             `main_thread_ms` with 8,000 objects, the same ones on the screen, over that with 2,000
//     place_building_ms     that for the longest frame from choosing a building until the server has answered
//     startup_over_waits_s  the time from the program's start to the HUD, less the loader's deliberate waits

#include <ctime>
#include <numeric>

#include <sys/resource.h>

#include "Allocations.h"
#include "BareLoop.h"
#include "BenchCity.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/engine/Heap.h"
#include "platform/engine/Window.h"
#include "platform/json/Json.h"
#include "platform/render/gl/Rasterizer.h"
#include "platform/storage/Files.h"
#include "platform/values/Hashes.h"

namespace tarvello {
namespace {

constexpr int Objects = 2000;
constexpr int Frames = 100;

struct Limit {
    std::string_view Member;
    double Most;
    bool IsTimed = true;
};

constexpr Limit Limits[] = {{"draw_calls", 40, false},
                            {"idle_allocations", 0, false},
                            {"memory_over_floor_mb", 100, false},
                            {"frame_vs_floor", 1.5},
                            {"growth_4x", 1.3},
                            {"startup_over_waits_s", 1},
                            {"main_thread_ms", 2},
                            {"industry_vs_town", 0.3},
                            {"shower_vs_sunshine", 3},
                            {"place_building_ms", 20}};

class Samples {
public:
    void Add(double value) { _values.push_back(value); }

    /// In milliseconds.
    void Time(clockid_t clock, const auto& work) {
        const double start = Read(clock);
        work();
        Add(Read(clock) - start);
    }

    double Max() const { return std::ranges::max(_values); }
    double Mean() const { return std::accumulate(_values.begin(), _values.end(), 0.0) / std::ssize(_values); }

    double Median() {
        std::ranges::sort(_values);
        return _values[_values.size() / 2];
    }

private:
    static double Read(clockid_t clock) {
        timespec now{};
        clock_gettime(clock, &now);
        return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
    }

    std::vector<double> _values;
};

double Rounded(double value) {
    return std::round(value * 100) / 100;
}

double PeakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss / 1024.0;
}

/// The quad makes the driver load its compiler, as any program that draws does.
double MeasureBareWindow() {
    const std::unique_ptr<Window> window = Window::OpenOffscreen();
    DrawList picture;
    picture.Reset({1280, 720});
    picture.BeginPass();
    picture.AddQuad(std::make_shared<Texture>(Texture{"dot", Vec2i{1}, std::vector<uint8_t>(4)}), {0, 0, 1280, 720}, {},
                    {});
    const ShaderValues noGlobals;
    Rasterizer rasterizer{AssetLibrary::BuiltIn(), noGlobals};
    rasterizer.Draw(picture, Rasterizer::Target::Window);
    rasterizer.Finish();
    return PeakMegabytes();
}

/// Of all threads, for a frame to its last pixel.
double MeasureProcessorTime(BenchCity& city, bool isDragged) {
    Samples times;
    for (int frame = 0; frame < 5 * Frames; ++frame) {
        if (isDragged) city.Pan();
        times.Time(CLOCK_PROCESS_CPUTIME_ID, [&] {
            city.RunFrame();
            city.Rasterize();
        });
    }
    return times.Mean();
}

int MeasureIdleAllocations(BenchCity& city) {
    Samples allocations;
    for (int frame = 0; frame < Frames; ++frame) {
        const int64_t before = AllocationCount();
        city.RunFrame();
        city.Rasterize();
        allocations.Add(static_cast<double>(AllocationCount() - before));
    }
    return static_cast<int>(allocations.Median());
}

double MeasureMainThread(BenchCity& city) {
    Samples times;
    for (int frame = 0; frame < 5 * Frames; ++frame) {
        city.Pan();
        times.Time(CLOCK_THREAD_CPUTIME_ID, [&] { city.RunFrame(); });
        if (frame % 25 == 0) city.Rasterize();  // So that what came into view counts as memory.
    }
    return times.Median();
}

void MeasureWholeFrames(BenchCity& city, Json& report) {
    const BareLoop bare{city.GetEngine().Picture()};
    Samples whole, floor, drawCalls;
    for (int frame = 0; frame < Frames; ++frame) {
        city.Pan();
        whole.Time(CLOCK_MONOTONIC, [&] {
            city.RunFrame();
            city.Rasterize();
        });
        floor.Time(CLOCK_MONOTONIC, [&] { bare.DrawFrame(); });
        drawCalls.Add(static_cast<double>(city.GetEngine().Picture().Batches().size()));
    }
    report.Set("draw_calls", static_cast<int>(drawCalls.Max()));
    report.Set("frame_ms", Rounded(whole.Median()));
    report.Set("floor_ms", Rounded(floor.Median()));
    report.Set("frame_vs_floor", Rounded(whole.Median() / floor.Median()));
}

double MeasurePlacing(BenchCity& city) {
    Samples times;
    for (int frame = 0; frame < Frames; ++frame) {
        city.AwaitAnswers();
        times.Time(CLOCK_THREAD_CPUTIME_ID, [&] {
            if (frame == 0) city.PlaceBuilding();
            city.RunFrame();
        });
    }
    return times.Max();
}

Json Measure(const std::filesystem::path& dataFolder, bool isVaried) {
    const double bareWindow = MeasureBareWindow();
    Json report;

    std::optional<BenchCity> city{std::in_place, dataFolder / "town", Objects, isVaried};
    report.Set("startup_over_waits_s", Rounded(city->StartupDelay()));
    report.Set("idle_allocations", MeasureIdleAllocations(*city));
    const double atRest = MeasureProcessorTime(*city, false);
    report.Set("place_building_ms", Rounded(MeasurePlacing(*city)));
    if (isVaried) city->VisitEverything();
    const double mainThread = MeasureMainThread(*city);
    report.Set("main_thread_ms", Rounded(mainThread));
    report.Set("memory_over_floor_mb", Rounded(PeakMegabytes() - bareWindow));
    report.Set("rest_vs_motion", Rounded(atRest / MeasureProcessorTime(*city, true)));
    MeasureWholeFrames(*city, report);
    const double inSunshine = MeasureProcessorTime(*city, false);
    city->LookAtIndustry();
    report.Set("industry_vs_town", Rounded(MeasureProcessorTime(*city, false) / inSunshine));
    city->LookAtTown();
    city->StartShower();
    report.Set("shower_vs_sunshine", Rounded(MeasureProcessorTime(*city, false) / inSunshine));

    city.emplace(dataFolder / "grown", 4 * Objects, isVaried);
    MeasurePlacing(*city);
    report.Set("growth_4x", Rounded(MeasureMainThread(*city) / mainThread));
    return report;
}

/// Names what passes its limit, and returns whether the measured program is to blame.
bool IsTooMuch(const Json& report) {
    bool isTooMuch = false;
    for (const Limit& limit : Limits) {
        const double value = report[limit.Member].AsDouble();
        if (value <= limit.Most) continue;
        fmt::print(stderr, "{} is {}, and its limit {}.{}\n", limit.Member, value, limit.Most,
                   limit.IsTimed ? " Is the machine busy?" : "");
        isTooMuch |= !limit.IsTimed;
    }
    return isTooMuch;
}

}  // namespace
}  // namespace tarvello

int main(int count, char** arguments) try {
    using namespace tarvello;
    KeepHeapSmall();
    const auto dataFolder = std::filesystem::temp_directory_path() / ("tarvello-bench-" + NewGuid());
    const bool isVaried = count > 1 && std::string_view{arguments[1]} == "varied";
    const Json report = Measure(dataFolder, isVaried);
    Files::Delete(dataFolder);
    fmt::print("{}\n", report.ToString());
    return IsTooMuch(report) ? 1 : 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "The benchmark cannot run: {}\n", error.what());
    return 1;
}
