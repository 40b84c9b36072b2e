#include "app/Launch.h"

#include "core/framework/SettingsLibrary.h"
#include "platform/context/Context.h"
#include "platform/engine/Engine.h"
#include "platform/templates/TemplateLibrary.h"

namespace tarvello {

SettingsLibrary& SettingsOf(Engine& engine) {
    Injector& services = engine.Services();
    if (!services.IsBound<SettingsLibrary>()) {
        services.BindValue<SettingsLibrary>(std::make_shared<SettingsLibrary>(
            services.Get<AssetLibrary>(), services.Get<TemplateLibrary>().Resolvers()));
    }
    return services.Get<SettingsLibrary>();
}

void UseServer(Engine& engine, const std::string& name, const std::string& url) {
    const Json server =
        Json::Object{{"ServerName", name}, {"GameServerUrl", url}, {"AssetBundlesUrl", url + "/bundles"}};
    SettingsOf(engine).Override("NetworkSettings",
                                Json::Object{{"CurrentServerName", name}, {"ServersList", Json::Array{server}}});
}

void LaunchGame(Engine& engine) {
    SettingsOf(engine);
    engine.GetStage().Load([](Scene& scene) { scene.Service<TemplateLibrary>().Instantiate("Game", scene.Root()); });

    const Context* context = engine.GetStage().GetScene().FindSystem<Context>();
    if (!context || !context->IsStarted()) throw std::runtime_error("The game could not start.");
}

}  // namespace tarvello
