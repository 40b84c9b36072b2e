#pragma once

namespace tarvello {

class IGameManager;
class IMapObject;

/// Has the building's map pay for its next level and start the work.
void StartUpgrade(const IGameManager& game, const IMapObject& building);

}  // namespace tarvello
