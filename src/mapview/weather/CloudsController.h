#pragma once

#include "core/time/ITimer.h"
#include "mapview/weather/WeatherSettings.h"
#include "platform/context/View.h"

namespace tarvello {

class AudioSource;
class Camera;
class ITimerManager;
class Rain;
class Renderer;
class ShaderValues;
struct SignalOnFinishLoadCityMapSequence;

/// The weather: clouds that drift with the wind, and now and then a shower with lightning and thunder. All but the
/// drops is shown through the material of its node's renderer. It has no bearing on the game.
class CloudsController final : public View {
public:
    void Describe(Fields& fields) override;

    bool IsRaining() const { return _isRaining; }

    /// Waits for the next chance when this one fails.
    void StartRainWithChance(float chance);
    void StartRainFromTime(float percentElapsed);
    void StopRain();

    bool ManualRainStart = false;

private:
    /// A value that wanders from one random target to the next.
    struct Drift {
        float Value(float period) const;
        void Retarget(float reach, float period);
        void Advance(float reach, float period);

        float Last = 0;
        float Target = 0;
        float TimeLeft = 0;
    };

    void PostConstruct() override;
    void OnUpdate() override;

    void OnCityLoaded();
    void StartRainTimer();
    void OnRainTimerElapsed();
    void TryRain(float chance, std::string_view cause);

    void NextLightening(float extraDelay);
    void UpdateLightening();
    void NewCloudsSpeed();
    void UpdateWind();
    void UpdateRain();
    void UpdateClouds();

    /// It does so in steps that are too small to be seen, since each is painted all over the screen.
    bool ShadeMovesOn() const;

    /// From 0 to 1 and back over a shower: it rises `delay` after the start, and has fallen as long before the end.
    float Swell(float delay, float seconds) const;

    /// How much of its strength the rain has gathered.
    float RainShare() const;

    /// Not clamped.
    float ByZoom(Vec2 atTheEnds) const;
    ShaderValues& Values() const;

    Inject<SignalOnFinishLoadCityMapSequence> jSignalOnFinishLoadCityMapSequence{this};
    Inject<ITimerManager> jTimerManager{this};

    WeatherSettings _settings;
    Ref<Camera> _cam;
    Ref<Rain> _drops;
    Ref<AudioSource> _rainSource;
    std::vector<Ref<AudioSource>> _thunderAudioSource;
    Ref<Renderer> _renderer;
    bool _hasStarted = false;

    Vec2 _cloudsSpeed{};
    Vec2 _lastCloudsSpeed{};
    int _cloudDirChange = 0;
    Vec2 _wind{};
    Vec2 _windOffset{};
    Vec2 _shownWindOffset{};
    float _shownZoom = 0;
    Drift _fill;
    Drift _pitch{1, 1};

    TimerRef _rainStartTimer;
    bool _isRaining = false;
    float _currRainLength = 0;
    float _rainTimer = 0;  // What is left of the shower.
    double _lastRainignTime = 0;

    double _nextLighteningTime = -1;
    int _lighteningSteakCount = 0;  // Left in the flash that is under way.
    size_t _currentThunder = 0;
};

}  // namespace tarvello
