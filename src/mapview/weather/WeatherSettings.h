#pragma once

#include "platform/math/Color.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class Fields;

/// How the clouds and the rain behave. A `MapCamSizeTo...` holds a value for each end of the zoom range; times are
/// seconds.
struct WeatherSettings {
    void Describe(Fields& fields);

    Vec2 CloudsSpeedMax{};
    float CloudsSpeedChangeTime = 100;
    Vec4 MapCamSizeToTransp{};  ///< The zoom range, then the clouds' alpha at its ends.
    Vec2 MapCamSizeToCloudFill{};
    Vec2 MapCamSizeToCloudFillRain{};
    float FillRandomize = 0.3f;
    float FillRandomizeTime = 20;
    Color CloudsColor;
    Color CloudsColorRain;
    float CloudsContrast = 0;
    float CloudsContrastRain = 0;

    float RainTimerIntervalMin = 100;  ///< Also the least time between two showers.
    float StartRainTimerIntervalMax = 200;
    float RainChanceOnTimer = 0.8f;
    float RainChanceOnSectorChange = 0.8f;

    float RainMinTime = 50;
    float RainMaxTime = 70;
    float CloudsGatheringTime = 10;
    float RainingDelayTime = 5;
    float RainingIncDecTime = 10;
    Vec2 RainPower{4, 7};  ///< At the ends of the zoom range.

    Vec2 NextLighteningTimeInterval{5, 20};
    Vec2 LighteningGrowFadeTime{0.1f, 0.2f};
    Vec2 LighteningColorMul{1.71f, 8};  ///< At rest, and at the peak of a flash.
    float LighteningMultipleShootsTimeChance = 0.3f;

    Vec2 MapCamSizeToRainVolume{};
    Vec2 MapCamSizeToRainPitch{};
    float PitchRandomize = 0.08f;
    float PitchRandomizeTime = 3;
};

}  // namespace tarvello
