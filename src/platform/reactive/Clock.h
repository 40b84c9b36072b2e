#pragma once

#include <atomic>

namespace tarvello {

/// Where all time comes from. Game code reads it through `Time`.
class IClock {
public:
    virtual ~IClock() = default;

    /// Seconds since some fixed moment, those in which the machine slept included; never steps back.
    virtual double Monotonic() const = 0;

    /// The device's calendar clock in Unix seconds; the player can change it.
    virtual double Unix() const = 0;

    /// Seconds by which local time is ahead of UTC at that instant.
    virtual int UtcOffset(double unixSeconds) const = 0;
};

class SystemClock final : public IClock {
public:
    double Monotonic() const override;
    double Unix() const override;
    int UtcOffset(double unixSeconds) const override;
};

/// A clock that moves only when told to.
class VirtualClock final : public IClock {
public:
    double Monotonic() const override { return _elapsed; }
    double Unix() const override { return _unixAtStart + _elapsed; }
    int UtcOffset(double) const override { return _utcOffset; }

    void Advance(double seconds) { _elapsed += seconds; }
    void SetUnix(double unixSeconds) { _unixAtStart = unixSeconds - _elapsed; }
    void SetUtcOffset(int seconds) { _utcOffset = seconds; }

private:
    std::atomic<double> _elapsed = 0;  // A test's server reads it from its own threads.
    double _unixAtStart = 1'700'000'000;
    int _utcOffset = 0;
};

}  // namespace tarvello
