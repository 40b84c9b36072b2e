#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Starts a job in a factory, where it waits for those before it, or in a mine, where it does not.
const Job& StartJob(Game& game, Building& building, int slot, int productId);

/// 0 for a job that can be collected, or that has been.
int SecondsLeftOfJob(Game& game, int jobId);
void CollectJob(Game& game, int jobId);

/// Pays to collect a job now. A factory's queue moves up.
void SkipJob(Game& game, Building& building, int slot);
/// An upgraded factory takes what still waits at its new pace.
void RetimeWaitingJobs(const Game& game, Building& building);
/// The game is about to be told the jobs' times, in whole seconds, and will count on from those.
void SettleJobTimes(Building& building);

/// Returns the number of the slot.
int OpenSlot(Game& game, Building& building);

void Plant(Game& game, Building& field, int productId);
const Job& CropOf(const Game& game, const Building& field);
/// Pays to ripen the crop, which stays on the field.
void SkipGrowth(Game& game, Building& field);
void Harvest(Game& game, Building& field);

}  // namespace tarvello::server
