/*
 * Ties each weather setting to the name under which Fields knows it. The names match those of the
 * members, and the header holds the defaults.
 */
#include "mapview/weather/WeatherSettings.h"

#include "platform/json/Fields.h"

namespace tarvello {

// A setting that is added to the struct needs a line here too, or it stays at its default.
// Changing a string cuts the setting off from data that uses the old name.
void WeatherSettings::Describe(Fields& fields) {
    // This one, the contrasts and the MapCamSizeTo values start at zero in the header, so unlike
    // the timings they have no working default to fall back on.
    fields("CloudsSpeedMax", CloudsSpeedMax);
    fields("CloudsSpeedChangeTime", CloudsSpeedChangeTime);
    // Four numbers, as this one carries the zoom range itself; the other MapCamSizeTo settings are
    // pairs that hold only the values at its ends.
    fields("MapCamSizeToTransp", MapCamSizeToTransp);
    fields("MapCamSizeToCloudFill", MapCamSizeToCloudFill);
    fields("MapCamSizeToCloudFillRain", MapCamSizeToCloudFillRain);
    fields("FillRandomize", FillRandomize);
    fields("FillRandomizeTime", FillRandomizeTime);
    fields("CloudsColor", CloudsColor);
    fields("CloudsColorRain", CloudsColorRain);
    fields("CloudsContrast", CloudsContrast);
    fields("CloudsContrastRain", CloudsContrastRain);
    fields("RainTimerIntervalMin", RainTimerIntervalMin);
    fields("StartRainTimerIntervalMax", StartRainTimerIntervalMax);
    fields("RainChanceOnTimer", RainChanceOnTimer);
    fields("RainChanceOnSectorChange", RainChanceOnSectorChange);
    fields("RainMinTime", RainMinTime);
    fields("RainMaxTime", RainMaxTime);
    fields("CloudsGatheringTime", CloudsGatheringTime);
    fields("RainingDelayTime", RainingDelayTime);
    fields("RainingIncDecTime", RainingIncDecTime);
    fields("RainPower", RainPower);
    fields("NextLighteningTimeInterval", NextLighteningTimeInterval);
    fields("LighteningGrowFadeTime", LighteningGrowFadeTime);
    fields("LighteningColorMul", LighteningColorMul);
    fields("LighteningMultipleShootsTimeChance", LighteningMultipleShootsTimeChance);
    fields("MapCamSizeToRainVolume", MapCamSizeToRainVolume);
    fields("MapCamSizeToRainPitch", MapCamSizeToRainPitch);
    fields("PitchRandomize", PitchRandomize);
    fields("PitchRandomizeTime", PitchRandomizeTime);
}

}  // namespace tarvello
