#include <string_view>

#include <fmt/core.h>

#include "platform/engine/Engine.h"
#include "platform/templates/TemplateLibrary.h"

using namespace tarvello;

int main(int count, char** arguments) try {
    if (count == 2 && std::string_view{arguments[1]} == "--version") {
        fmt::print("Tarvello {}\n", TARVELLO_VERSION);
        return 0;
    }
    if (count > 1) {
        fmt::print(stderr, "Usage: tarvello [--version]\n");
        return 2;
    }

    Engine engine{{.Title = "Tarvello", .Version = TARVELLO_VERSION}};
    engine.GetStage().Load([](Scene& scene) {
        for (const char* path : {"showcase/Street", "showcase/Widgets"})
            scene.Service<TemplateLibrary>().Instantiate(path, scene.Root());
    });
    engine.Run();
} catch (const std::exception& error) {
    fmt::print(stderr, "Tarvello cannot run: {}\n", error.what());
    return 1;
}
