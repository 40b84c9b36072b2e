#pragma once

#include <cstdint>

/// The time of the running `MainLoop`.
namespace tarvello::Time {

/// Game time in seconds at the start of this frame: scaled, and after a pause it goes on where it was.
double Now();
float Delta();

/// Real seconds from the start of the loop to the start of this frame, pauses included.
double Unscaled();
float UnscaledDelta();

/// Real seconds since the start of the loop, read from the clock at this moment.
double Real();

/// The device's calendar clock, in Unix seconds.
double Unix();

/// The same at the start of this frame. Pauses count from there, since a machine's sleep is noticed only after it.
double UnixAtFrame();

int UtcOffset(double unixSeconds);

void SetScale(float scale);

int64_t Frame();

}  // namespace tarvello::Time

namespace tarvello {

/// Measures real time from its creation or last restart.
class Stopwatch {
public:
    void Restart() { _start = Time::Real(); }
    double Seconds() const { return Time::Real() - _start; }
    int64_t Milliseconds() const { return static_cast<int64_t>(Seconds() * 1000); }

private:
    double _start = Time::Real();
};

}  // namespace tarvello
