#pragma once

#include "server/rules/Game.h"

// Positions count from 1. The lessons play on the player's real desk.
namespace tarvello::server {

/// Gives every position an order, if it has none yet.
void OpenSeaport(Game& game);

void SendSeaportOrder(Game& game, int orderId);
void ShuffleSeaportOrder(Game& game, int orderId);

/// Leaves the order as it is. A wait that is over costs nothing.
void SkipSeaportWait(Game& game, int orderId, bool byVideo);

// These make the lesson's position pay that material. Once their hint is done, and at any other position, they do
// what is done outside a lesson.
void OpenSeaportLesson(Game& game, int materialId);
void ShuffleSeaportLesson(Game& game, int position, int materialId);

}  // namespace tarvello::server
