/*
 * Drives the clouds' shade, the wind, and showers with their sound and lightning. Showers start by
 * chance, from a timer or when another city map is loaded, and _rainTimer then counts down to
 * StopRain, which sets the next timer. Strength, volume and cover all derive from that countdown
 * through Swell, and from the camera's zoom through ByZoom. Time, wind and sound advance in every
 * update, but the shader values are only written when ShadeMovesOn finds the change worth it.
 */
#include "mapview/weather/CloudsController.h"

#include "core/time/ITimerManager.h"
#include "mapview/weather/Rain.h"
#include "mapview/weather/Scenery.h"
#include "model/city/CityLoadingSignals.h"
#include "platform/audio/AudioSource.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
#include "platform/render/Camera.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Scene.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(CloudsController);

constexpr const char* RainKeyword = "RAIN_ON";
constexpr int StepsPerSecond = 2;           // Of the clouds' shade.
constexpr int StepsPerSecondOfChange = 10;  // While a shower gathers or passes.
constexpr float StepOfDrift = 0.0012f;      // Of the shade's texture, which is about two pixels of the screen.
constexpr float LeanInCalm = 0.18f;
constexpr float RainSoundDelay = 5;
// At an orthographic size of 30, thunder is delayed by 2 seconds.
constexpr float ZoomPerThunderSecond = 15;

}  // namespace

float CloudsController::Drift::Value(float period) const {
    // With a period of 10 and 2.5 left, the value is three quarters of the way from Last to
    // Target.
    return Lerp(Last, Target, 1 - TimeLeft / period);
}

void CloudsController::Drift::Retarget(float reach, float period) {
    *this = {Target, Random::Range(-reach, reach), period};
}

void CloudsController::Drift::Advance(float reach, float period) {
    if (TimeLeft < 0) Retarget(reach, period);
    TimeLeft -= Time::Delta();
}

void CloudsController::Describe(Fields& fields) {
    _settings.Describe(fields);
    fields("Drops", _drops)("RainSource", _rainSource)("ThunderAudioSource", _thunderAudioSource);
    fields("ManualRainStart", ManualRainStart);
}

void CloudsController::PostConstruct() {
    _cam = GetScene().FindFirst<Camera>();
    _renderer = GetNode().Require<Renderer>();
    _fill.TimeLeft = _settings.FillRandomizeTime;
    _pitch.TimeLeft = _settings.PitchRandomizeTime;
    jSignalOnFinishLoadCityMapSequence->AddListener(this, [this](auto) { OnCityLoaded(); });
}

void CloudsController::OnCityLoaded() {
    // Only the first load sets things up. Later ones count as a change of sector and may bring
    // rain, unless it is raining already.
    if (std::exchange(_hasStarted, true)) {
        if (!_isRaining) TryRain(_settings.RainChanceOnSectorChange, "sector change");
        return;
    }
    _fill.Retarget(_settings.FillRandomize, _settings.FillRandomizeTime);
    NewCloudsSpeed();
    StartRainTimer();
}

void CloudsController::StartRainTimer() {
    // Leaves a single timer pending, however often this is called.
    CancelAndReset(_rainStartTimer);
    const float wait = Random::Range(_settings.RainTimerIntervalMin, _settings.StartRainTimerIntervalMax);
    _rainStartTimer = jTimerManager->StartServerTimer(wait, {this, &CloudsController::OnRainTimerElapsed});
}

void CloudsController::OnRainTimerElapsed() {
    // _lastRainignTime is the planned end of the last shower, so this keeps a minimum of dry time
    // after it. Too early, the timer is simply set again.
    if (_isRaining || Time::Now() - _lastRainignTime < _settings.RainTimerIntervalMin) return StartRainTimer();
    TryRain(_settings.RainChanceOnTimer, "timer");
}

void CloudsController::TryRain(float chance, std::string_view cause) {
    StartRainWithChance(chance);
    // Both callers make sure that it was dry before, so rain now means that this attempt
    // succeeded.
    if (_isRaining) Log::Info("Starting rain from {} ({})", cause, Time::Now());
}

void CloudsController::StartRainWithChance(float chance) {
    // With a chance of 0.3, a draw of 0.5 fails and waits for another timer.
    if (chance < Random::Value()) return StartRainTimer();

    StartRainFromTime(0);
    CancelAndReset(_rainStartTimer);
}

void CloudsController::StartRainFromTime(float percentElapsed) {
    _renderer->OwnMaterial().Keywords.insert(RainKeyword);
    // The extra delay holds back the first flash while the rain is still gathering.
    NextLightening(_settings.RainingIncDecTime);
    _isRaining = true;
    _currRainLength = Random::Range(_settings.RainMinTime, _settings.RainMaxTime);
    // With 25 percent elapsed of a shower of 80 seconds, 60 remain.
    _rainTimer = (100 - percentElapsed) * _currRainLength / 100;
    _lastRainignTime = Time::Now() + _currRainLength;
    _rainSource->Play();
}

void CloudsController::StopRain() {
    _isRaining = false;
    _rainTimer = 0;
    _renderer->OwnMaterial().Keywords.erase(RainKeyword);
    StartRainTimer();
    _rainSource->Stop();
}

void CloudsController::OnUpdate() {
    if (!_renderer) return;

    // The flag is cleared as it is read, so one setting starts one shower.
    if (std::exchange(ManualRainStart, false)) StartRainFromTime(0);
    UpdateLightening();
    UpdateWind();
    UpdateRain();
    _fill.Advance(_settings.FillRandomize, _settings.FillRandomizeTime);
    _pitch.Advance(_settings.PitchRandomize, _settings.PitchRandomizeTime);
    if (ShadeMovesOn()) UpdateClouds();
}

void CloudsController::NextLightening(float extraDelay) {
    const Vec2 interval = _settings.NextLighteningTimeInterval;
    _nextLighteningTime = Time::Now() + Random::Range(interval.x, interval.y) + extraDelay;
    if (_thunderAudioSource.empty()) return Log::Error("No thunder sounds added!");

    // Takes the sources in turn, so a new clap need not cut off the one before. UpdateLightening
    // calls this at the end of a flash, which puts the thunder after the light, and later the
    // further the camera is zoomed out.
    _currentThunder = (_currentThunder + 1) % _thunderAudioSource.size();
    _thunderAudioSource[_currentThunder]->PlayDelayed(_cam->OrthographicSize / ZoomPerThunderSecond);
}

void CloudsController::UpdateLightening() {
    const auto age = static_cast<float>(Time::Now() - _nextLighteningTime);
    if (_lighteningSteakCount == 0) {
        // No new flash begins in the last part of a shower, nor in dry weather, when _rainTimer is
        // 0. One already begun still runs to its end.
        if (age < 0 || _rainTimer <= _settings.RainingIncDecTime) return;

        const auto extraStrike = [this] { return Random::Value() <= _settings.LighteningMultipleShootsTimeChance; };
        // One to three strikes, each extra one drawn separately.
        _lighteningSteakCount = 1 + extraStrike() + extraStrike();
    }

    const float rise = _settings.LighteningGrowFadeTime.x;
    const float fall = _settings.LighteningGrowFadeTime.y;
    // Climbs from 0 to 1 during rise and drops back during fall. With 0.1 and 0.5 seconds, an age
    // of 0.35 gives 0.5.
    const float brightness = age < rise ? age / rise : 1 - (age - rise) / fall;
    Values().SetFloat("_Multiplier", Lerp(_settings.LighteningColorMul.x, _settings.LighteningColorMul.y, brightness));

    if (age >= rise + fall) {
        _lighteningSteakCount = 0;
        NextLightening(0);
    } else if (_lighteningSteakCount > 1 && age >= rise + Random::Range(rise, fall)) {
        --_lighteningSteakCount;
        // Moves the start so that the age becomes half of rise: the next strike flares up from
        // half brightness instead of from the dark.
        _nextLighteningTime = Time::Now() - rise / 2;
    }
}

void CloudsController::NewCloudsSpeed() {
    const Vec2 max = _settings.CloudsSpeedMax;
    _lastCloudsSpeed = std::exchange(_cloudsSpeed, Vec2{Random::Range(-max.x, max.x), Random::Range(-max.y, max.y)});
}

void CloudsController::UpdateWind() {
    const double periods = Time::Now() / _settings.CloudsSpeedChangeTime;
    // A new target speed each time a whole period has passed. At 50 seconds with periods of 20,
    // periods is 2.5 and the wind is halfway between the two speeds.
    if (std::exchange(_cloudDirChange, FloorToInt(periods)) != FloorToInt(periods)) NewCloudsSpeed();

    _wind = Lerp(_lastCloudsSpeed, _cloudsSpeed, static_cast<float>(periods - _cloudDirChange));
    // Summed up rather than computed from the time, so a change of speed never makes the clouds
    // jump.
    _windOffset += _wind * Time::Delta();
}

void CloudsController::UpdateRain() {
    // The countdown only runs while it rains, because the second operand is skipped otherwise.
    if (_isRaining && (_rainTimer -= Time::Delta()) < 0) StopRain();

    const float volume = ByZoom(_settings.MapCamSizeToRainVolume) *
                         Swell(_settings.RainingDelayTime + RainSoundDelay, _settings.RainingIncDecTime);
    const float pitch = _pitch.Value(_settings.PitchRandomizeTime);
    _rainSource->Volume = volume;
    _rainSource->Pitch = pitch + 1;
    for (const Ref<AudioSource>& thunder : _thunderAudioSource) {
        thunder->Volume = volume;
        thunder->Pitch = pitch + ByZoom(_settings.MapCamSizeToRainPitch);
    }
}

bool CloudsController::ShadeMovesOn() const {
    // A zoom shows at once, as waiting for the next step would make the shade lag behind the
    // camera.
    if (_cam->OrthographicSize != _shownZoom) return true;
    // RainShare is clamped, so it equals 1 exactly during the steady middle, where fewer steps
    // will do.
    if (_isRaining) return SceneryMovesOn(RainShare() == 1 ? StepsPerSecond : StepsPerSecondOfChange);
    return SceneryMovesOn(StepsPerSecond) || glm::distance(_windOffset, _shownWindOffset) >= StepOfDrift;
}

void CloudsController::UpdateClouds() {
    _shownZoom = _cam->OrthographicSize;
    _shownWindOffset = _windOffset;
    const float gathered = Swell(0, _settings.CloudsGatheringTime);
    // Moves the pair for dry weather towards the pair for rain; each holds the cover at the two
    // ends of the zoom range.
    const Vec2 cover = Lerp(_settings.MapCamSizeToCloudFill, _settings.MapCamSizeToCloudFillRain, gathered);
    const Vec2 alphas{_settings.MapCamSizeToTransp.z, _settings.MapCamSizeToTransp.w};
    // ByZoom runs on beyond its ends, so the result is held between the two values.
    const float alpha = Clamp(ByZoom(alphas), alphas.x, alphas.y);
    const float fill = _fill.Value(_settings.FillRandomizeTime);
    const float power = ByZoom(_settings.RainPower) * RainShare();

    // The present shader reads neither "_RainFill" nor the second half of "_MaskSlide".
    ShaderValues& values = Values();
    values.SetVector("_MaskSlide", {_windOffset, _wind * 10.0f});
    values.SetVector("_TimeSlide", {_windOffset * 0.66f, _windOffset * 0.33f});
    values.SetFloat("_CloudAlpha", alpha);
    values.SetFloat("_Rain", power);
    values.SetFloat("_RainFill", cover.y + fill);
    values.SetFloat("_Covering", Clamp(ByZoom(cover), cover.x, cover.y) + fill);
    values.SetFloat("_CloudContrast", Lerp(_settings.CloudsContrast, _settings.CloudsContrastRain, gathered));
    values.SetColor("_CloudsColor", Lerp(_settings.CloudsColor, _settings.CloudsColorRain, gathered));

    // Off during the delay at both ends of a shower, when RainShare is still 0.
    _drops->SetEnabled(power > 0);
    _drops->Strength = Clamp01(power / _settings.RainPower.y) * Clamp(cover.y + fill, 0.4f, 1.0f);
    _drops->Lean = LeanInCalm + 10 * _wind.x;

    // It covers the whole screen, which is too dear a way to show nothing.
    _renderer->SetEnabled(_isRaining || alpha > 0);
}

float CloudsController::Swell(float delay, float seconds) const {
    if (!_isRaining) return 0;

    // Time since the start, or time to the end once that is near, so the curve falls as it rose.
    // With a length of 60, a delay of 5 and 10 seconds, it is 0.5 both 10 seconds after the start
    // and 10 before the end. A shower must last at least twice delay plus seconds to reach 1
    // without a jump.
    const float fromEnd = _rainTimer <= delay + seconds ? _rainTimer : _currRainLength - _rainTimer;
    return Clamp01((fromEnd - delay) / seconds);
}

float CloudsController::RainShare() const {
    return Swell(_settings.RainingDelayTime, _settings.RainingIncDecTime);
}

float CloudsController::ByZoom(Vec2 atTheEnds) const {
    // The first two components are the camera sizes at the ends of the range and must differ. From
    // 10 to 30, a size of 15 gives a quarter of the way, and 40 gives one and a half.
    const Vec2 range = _settings.MapCamSizeToTransp;
    return LerpUnclamped(atTheEnds.x, atTheEnds.y, (_cam->OrthographicSize - range.x) / (range.y - range.x));
}

ShaderValues& CloudsController::Values() const {
    return _renderer->OwnMaterial().Values;
}

}  // namespace tarvello
