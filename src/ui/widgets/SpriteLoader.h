#pragma once

#include <unordered_map>

#include "core/framework/SettingsLibrary.h"
#include "platform/assets/Sprite.h"
#include "platform/inject/Inject.h"

namespace tarvello {

/// The icons that fly to the counters.
struct CityCountersSprites {
    void Describe(Fields& fields);

    SpriteRef SoftCoinSprite;
    SpriteRef PremiumCoinSprite;
    SpriteRef KivoGemsSprite;
    SpriteRef ExperienceSprite;
    SpriteRef CitizenSprite;
    SpriteRef GoldCurrencySprite;
};

/// Which settings file holds which set of sprites.
struct SpriteContainer {
    struct SpriteDataPath {
        void Describe(Fields& fields);

        std::string SpriteName;  ///< Of the set's class.
        std::string SpritePath;
    };

    void Describe(Fields& fields);
    /// Throws for a set that it does not list.
    const std::string& GetPath(TypeId set) const;

    std::vector<SpriteDataPath> DataPaths;
};

using ISpriteContainer = SpriteContainer;

/// Gives the interface its sets of sprites, each read at its first use.
class SpriteLoader final : public Injectable {
public:
    template <class T>
    const T& GetSpriteData() {
        std::shared_ptr<void>& set = _sets[TypeId::Of<T>()];
        if (!set) set = jSettings->Load<T>(Container().GetPath(TypeId::Of<T>()));
        return *static_cast<const T*>(set.get());
    }

private:
    const SpriteContainer& Container();

    Inject<SettingsLibrary> jSettings{this};

    std::shared_ptr<SpriteContainer> _spriteContainer;
    std::unordered_map<TypeId, std::shared_ptr<void>> _sets;
};

}  // namespace tarvello
