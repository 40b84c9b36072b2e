#pragma once

#include "tutorial/steps/HardTutorialView.h"

namespace tarvello {

/// The base of the steps numbered beyond the tutorial's end. They are bound, but the runner never reaches them.
class SequelStep : public HardTutorialView {
protected:
    /// A line on the left, with the screen darkened. Unlike `Say`, it takes the whole term.
    TutorialAction& Tell(std::string term, DialogCharacter character, CharacterExpression expression);

    /// The sector's first building of that kind at its first level; null, with the skip logged, when there is none.
    MapObjectView* FindOrSkip(BusinessSectorsTypes sector, MapObjectintTypes kind) const;

    /// After the line, the player opens the sector's factory and starts the product.
    void AddFactoryJob(BusinessSectorsTypes sector, Id_Product product, std::string term, DialogCharacter character);

    /// Leaves the sector's factory two slots, and has the player empty them: in its panel if that is open, else from
    /// the map. False, with the skip logged, when there is no factory.
    bool AddEmptyFactory(BusinessSectorsTypes sector);

    /// Until the celebration of a new or repaired thing has come and gone.
    void AddWaitForFanfare();
};

}  // namespace tarvello
