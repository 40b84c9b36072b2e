#pragma once

#include <vector>

#include "platform/object/Signal.h"
#include "platform/scene/Component.h"
#include "platform/values/Enum.h"

namespace tarvello {

/// Only `Loop` changes anything, and only for the scale and fade effects.
NAMED_ENUM(SpecialEffectMode, Once, OnceReverse, Loop, Repeat, WithReverse);
NAMED_ENUM(SubEffectsPlayMode, WithParent, AfterParent);

/// A small animation that announces its start and its end.
class ISpecialEffect {
public:
    virtual ~ISpecialEffect() = default;

    virtual bool IsPlaying() const = 0;

    /// Prepares without playing.
    virtual void Initialize() = 0;
    virtual void Play() = 0;
    virtual void PlayReverse() = 0;

    // Neither does anything to an idle effect.
    virtual void Stop() = 0;
    virtual void Cancel() = 0;

    SpecialEffectMode EffectMode = SpecialEffectMode::Once;
    float TimeoutStart = 0;

    Signal<ISpecialEffect&> EffectStarted;
    Signal<ISpecialEffect&> EffectStopped;
    Signal<ISpecialEffect&> EffectCanceled;
};

/// The life cycle of every effect, with sub-effects that play with it or after it. Those that play with it are a group
/// that ends as soon as the first of them does. An override of an operation calls this class's.
class BaseSpecialEffect : public Component, public ISpecialEffect {
public:
    void Describe(Fields& fields) override;

    bool IsPlaying() const override { return _isPlaying; }
    void Initialize() override {}
    void Play() override;
    void PlayReverse() override;
    void Stop() override;
    void Cancel() override;

    std::vector<Ref<BaseSpecialEffect>> SubEffects;
    bool PlayOnStart = false;
    bool CancelOnDisable = true;

protected:
    void OnEnable() override;
    void OnDisable() override;

    bool PlaysWithSubEffects() const { return _subEffectsPlayMode == SubEffectsPlayMode::WithParent; }
    void ForEachSubEffect(void (BaseSpecialEffect::*operation)());

    bool _isPlaying = false;

private:
    void Begin();

    SubEffectsPlayMode _subEffectsPlayMode = SubEffectsPlayMode::WithParent;
    Scope _listening;
};

}  // namespace tarvello
