#pragma once

#include "model/city/IMapContents.h"

namespace tarvello {

/// The buildings that belong to no sector. It has no grid: each type has its own place in the scene.
class IGlobalCityMap : public virtual IMapContents {
public:
    virtual void Init(Id_IPlayerProfile user, Id_IUserCity city, Id_IBusinessSector sector) = 0;
    virtual void Clear() = 0;

    Id_IPlayerProfile UserId;
    Id_IUserCity UserCityId;
    Id_IBusinessSector BusinessSectorId;
};

}  // namespace tarvello
