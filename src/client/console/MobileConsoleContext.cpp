/*
 * Runs once at start: builds the console pages around the injected `DebugConsoleCommands`, hands
 * them to the node's `DebugConsole` and only then enables it.
 */
#include "client/console/MobileConsoleContext.h"

#include "client/ClientSettings.h"
#include "client/console/ConsolePages.h"
#include "client/console/DebugBuildInfoView.h"
#include "client/console/DebugConsoleCommands.h"
#include "platform/console/DebugConsole.h"
#include "platform/inject/Injector.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(MobileConsoleContext, DebugBuildInfoView);

void MobileConsoleContext::OnStart() {
    View::OnStart();
    // Missing settings count as a no, and the console isn't even looked up then.
    if (!jClientSettings || !jClientSettings->DebugConsole) return;

    auto& console = GetNode().Require<DebugConsole>();
    for (auto& page : MakeConsolePages(jInjector->Get<DebugConsoleCommands>())) console.AddCommand(std::move(page));
    console.SetEnabled(true);
}

}  // namespace tarvello
