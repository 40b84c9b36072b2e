#pragma once

#include <filesystem>
#include <stop_token>

#include "server/store/Database.h"

namespace tarvello::server {

/// Opens the players' file. One that is lost or damaged is replaced first: each player comes from it if he is whole
/// there, or else from the copy. What was damaged is kept beside it.
Database OpenPlayers(const std::filesystem::path& file);

/// Copies the players who are whole now, every minute in which anything has changed, and at the end.
void KeepCopying(const std::stop_token& end, const std::filesystem::path& file, Database players);

/// Whether `OpenPlayers` ever replaced it, so that some may be missing.
bool WasDamaged(const std::filesystem::path& file);

/// The index of accounts holds only these players: to parse a large city at each `Save` takes longer than all the rest.
constexpr const char* HasAccount = R"(instr(document, '"facebook_id":""') = 0 AND json_valid(document))";

}  // namespace tarvello::server
