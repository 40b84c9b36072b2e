// What the shaders of the surroundings are told.

#include "mapview/weather/Scenery.h"
#include "platform/animation/Tweens.h"
#include "platform/json/Fields.h"
#include "platform/render/ShaderValues.h"
#include "platform/scene/Scene.h"

namespace tarvello {
namespace {

/// Runs the shaders' "_OffsetProgress" from 0 to -1, again and again.
class CloudsSpeedSender final : public Component {
public:
    void Describe(Fields& fields) override { fields("TweenDuration", _tweenDuration); }

private:
    // The tween reports its progress as it runs, but a value goes out only in a frame where the
    // clock crosses a step of 1/20 second. At 60 frames a second about two of three reports are
    // dropped, and a run of 90 seconds has about 1800 steps.
    void OnStart() override {
        Tweens::Between(this, 0.0f, -1, _tweenDuration, [this](float progress) {
            if (SceneryMovesOn(StepsPerSecond)) Send(progress);
        }).SetLoops(Tween::Endless);
    }

    // The value lives in the scene's ShaderGlobals and not in this component, so without this the
    // last progress sent would stay there.
    void OnQuit() override { Send(0); }
    void Send(float progress) const { GetScene().Service<ShaderGlobals>().SetFloat("_OffsetProgress", progress); }

    static constexpr int StepsPerSecond = 20;
    float _tweenDuration = 90;
};

/// Sets the shaders' values that never change.
class EnvironmentMatsInitializer final : public Component {
public:
    void Describe(Fields& fields) override {
        fields("CloudsTexture", _cloudsTexture)("CloudsColor", _cloudsColor);
        // The index is the only link between a loaded number and its shader value: entry i is read
        // under Numbers[i].Field here and sent under Numbers[i].Global in OnCreate.
        for (size_t index = 0; index < _numbers.size(); ++index) fields(Numbers[index].Field, _numbers[index]);
    }

private:
    // The two names can differ, as WorldX goes out as "_TurnX", so neither can be derived from the
    // other. A new row needs no other change, since the array of numbers takes its size from this
    // table.
    static constexpr struct {
        const char* Field;
        const char* Global;
    } Numbers[] = {
        {"CloudUvX", "_CloudUvX"},
        {"CloudUvY", "_CloudUvY"},
        {"TwinkleIntensity", "_CloudsTwinkleIntensity"},
        {"TwinkleScale", "_CloudsTwinkleScale"},
        {"TwinkleSpeed", "_CloudsTwinkleSpeed"},
        {"WiggleScale", "_CloudsWiggleScale"},
        {"WiggleIntensity", "_CloudsWiggleIntensity"},
        {"CloudsSpeed", "_CloudsSpeed"},
        {"WorldX", "_TurnX"},
        {"WorldY", "_TurnY"},
        {"WorldZ", "_TurnZ"},
    };

    // Sends everything once, so a field that changes afterwards does not reach the shaders.
    void OnCreate() override {
        auto& globals = GetScene().Service<ShaderGlobals>();
        globals.SetTexture("_CloudsTex", _cloudsTexture);
        globals.SetColor("_CloudsCol", _cloudsColor);
        for (size_t index = 0; index < _numbers.size(); ++index)
            globals.SetFloat(Numbers[index].Global, _numbers[index]);
    }

    TextureRef _cloudsTexture;
    Color _cloudsColor;
    // Has to stay below Numbers, whose size its type needs. A number that is never filled in goes
    // out as 0.
    std::array<float, std::size(Numbers)> _numbers{};
};

REGISTER_COMPONENTS(CloudsSpeedSender, EnvironmentMatsInitializer);

}  // namespace
}  // namespace tarvello
