#pragma once

#include <string>

namespace tarvello {

class Engine;
class SettingsLibrary;

/// The game's settings on this engine, for overriding before the launch.
SettingsLibrary& SettingsOf(Engine& engine);

/// Makes the server at `url` the one to play against. A device has one account for each server `name`.
void UseServer(Engine& engine, const std::string& name, const std::string& url);

/// Loads the game's scene. Throws when the game cannot start, as with a bad value in a settings file.
void LaunchGame(Engine& engine);

}  // namespace tarvello
