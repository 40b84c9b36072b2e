#pragma once

#include "core/framework/SettingsLibrary.h"
#include "platform/context/Context.h"

namespace tarvello {

struct IBuildSettings;

/// The game's one injection context. A reload makes a new one, so nothing bound here outlasts it.
class TarvelloGameContext final : public Context {
public:
    explicit TarvelloGameContext(Scene& scene);

    /// Runs the start-up sequence.
    void StartApplication();

    /// The file content/settings/NAME.json, for a binding.
    template <class T>
    std::shared_ptr<T> Settings(const std::string& name) const {
        return GetScene().Service<SettingsLibrary>().Load<T>(name);
    }

    /// The game scene's one `T`, for a binding; binding a missing one is an error.
    template <class T>
    T* SceneObject() const {
        return GetScene().FindFirst<T>(Search::All);
    }

    /// The root sets it before `Start`.
    std::shared_ptr<IBuildSettings> BuildSettings;

private:
    void MapBindings() override;
};

}  // namespace tarvello
