/*
 * Finds and loads sets of sprites by the name of their class. GetSpriteData asks Container for the
 * index, GetPath turns the class into a settings path, and the loaded set is kept by type for
 * later calls.
 */
#include "ui/widgets/SpriteLoader.h"

#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void CityCountersSprites::Describe(Fields& fields) {
    fields("SoftCoinSprite", SoftCoinSprite)("PremiumCoinSprite", PremiumCoinSprite);
    fields("KivoGemsSprite", KivoGemsSprite)("ExperienceSprite", ExperienceSprite);
    fields("CitizenSprite", CitizenSprite)("GoldCurrencySprite", GoldCurrencySprite);
}

void SpriteContainer::SpriteDataPath::Describe(Fields& fields) {
    fields("SpriteName", SpriteName)("SpritePath", SpritePath);
}

void SpriteContainer::Describe(Fields& fields) {
    fields("DataPaths", DataPaths);
}

const std::string& SpriteContainer::GetPath(TypeId set) const {
    // The key is the class name as TypeId gives it, so renaming a set's class requires the same
    // change in the data.
    const auto* entry = FindBy(DataPaths, &SpriteDataPath::SpriteName, set.Name());
    if (!entry) throw std::out_of_range(fmt::format("There are no sprites of {}", set.Name()));
    return entry->SpritePath;
}

const SpriteContainer& SpriteLoader::Container() {
    if (!_spriteContainer) _spriteContainer = jSettings->Load<SpriteContainer>("UI Data/SpriteContainer");
    return *_spriteContainer;
}

}  // namespace tarvello
