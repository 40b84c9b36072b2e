/*
 * Brings the game's scene up on an engine and checks it before play. One settings library, made at
 * the first request, serves both the overrides and the launch, so a server chosen beforehand is
 * what the scene reads. After the load, the launch demands a started context, then a mediator for
 * the view of each linked panel.
 */
#include "app/Launch.h"

#include <algorithm>
#include <array>

#include "core/framework/SettingsLibrary.h"
#include "platform/context/Context.h"
#include "platform/engine/Engine.h"
#include "platform/templates/TemplateLibrary.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIMediatorContainer.h"
#include "ui/framework/UIPrefabLinks.h"

namespace tarvello {

class KivoGemsPopupView;
class ThereIsNoVideoPanelView;

namespace {

void RequireMediators(const Scene& scene) {
    // These two views may be linked without a mediator; any other unbound view stops the launch.
    constexpr std::array Dormant{TypeId::Of<KivoGemsPopupView>(), TypeId::Of<ThereIsNoVideoPanelView>()};
    const auto& mediators = *scene.FindFirst<UIMediatorContainer>();
    for (const Ref<Node>& panel : scene.FindFirst<UIPrefabLinks>()->Panels()) {
        const TypeId view = panel->Require<UIView>().ClassId();
        if (mediators.Find(view) || std::ranges::count(Dormant, view)) continue;
        throw std::runtime_error(fmt::format(
            "Nothing opens {}: it needs a mediator, bound in src/app/bindings/MediatorBindings.cpp", view.Name()));
    }
}

}  // namespace

SettingsLibrary& SettingsOf(Engine& engine) {
    Injector& services = engine.Services();
    // Binding once keeps the overrides: a later call returns the same library, not a new one.
    if (!services.IsBound<SettingsLibrary>()) {
        services.BindValue<SettingsLibrary>(std::make_shared<SettingsLibrary>(
            services.Get<AssetLibrary>(), services.Get<TemplateLibrary>().Resolvers()));
    }
    return services.Get<SettingsLibrary>();
}

void UseServer(Engine& engine, const std::string& name, const std::string& url) {
    const Json server =
        Json::Object{{"ServerName", name}, {"GameServerUrl", url}, {"AssetBundlesUrl", url + "/bundles"}};
    // The same name goes into both values, so the current server is the list's one entry.
    SettingsOf(engine).Override("NetworkSettings",
                                Json::Object{{"CurrentServerName", name}, {"ServersList", Json::Array{server}}});
}

void LaunchGame(Engine& engine) {
    // Called for its effect: TarvelloGameRoot asks for the library as the scene is created, so it
    // must be bound first.
    SettingsOf(engine);
    engine.GetStage().Load([](Scene& scene) { scene.Service<TemplateLibrary>().Instantiate("Game", scene.Root()); });

    const Context* context = engine.GetStage().GetScene().FindSystem<Context>();
    if (!context || !context->IsStarted()) throw std::runtime_error("The game could not start.");
    RequireMediators(engine.GetStage().GetScene());
}

}  // namespace tarvello
