#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Comes before each of the others: gives every open track its train, and brings in those that are due.
void OpenMetro(Game& game);

/// Until the first train has paid once, or the metro's hints are done, makes it one that the player can load, or has it
/// loaded. Without goods to spare it stays as it is.
void PrepareLessonTrain(Game& game, bool loaded);

void LoadWagon(Game& game, int wagonId);

/// Pays the gold of a loaded train, and calls the next one to its track.
void ShipTrain(Game& game, int trainId);
void ShuffleTrain(Game& game, int trainId);

// For a train that has come meanwhile, these cost nothing and change nothing.
void SkipTrainWait(Game& game, int trainId);
void SkipTrainShuffle(Game& game, int trainId, bool paid);

}  // namespace tarvello::server
