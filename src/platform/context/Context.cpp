/*
 * Runs the commands of a signal one after the other, and fills views and gives them their
 * mediators. `RunFrom` makes the command at an index and hands it a continuation that calls
 * `RunFrom` for the next, so a retained command holds up the rest simply by not finishing.
 * `_commands` keeps the commands alive meanwhile.
 */
#include "platform/context/Context.h"

#include <algorithm>

#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

Context::Context(Scene& scene) : _scene(scene), _injector(&scene.Services()) {
    _injector.BindValue<Context>(this);
    _injector.BindValue<Scene>(&scene);
}

void Context::Start() {
    MapBindings();
    // Must be set before the loop, as `Register` does nothing without it.
    _started = true;
    for (View* view : _scene.Root().GetAllInChildren<View>()) Log::Guarded([&] { view->RegisterWithContext(); });
}

void Context::OnSceneEnd() {
    _started = false;
    EndLifetime();
    _injector.Shutdown();
}

Context::Sequence& Context::AddSequence(std::vector<CommandMaker> commands, Runs runs) {
    return *_sequences.emplace_back(std::make_unique<Sequence>(Sequence{std::move(commands), runs}));
}

void Context::RunFrom(Sequence& sequence, size_t index, const Arguments& arguments) {
    if (index == sequence.Commands.size()) {
        if (sequence.Mode == Runs::Once) sequence.Listening.Cancel();
        return;
    }
    const auto run = [&] {
        const std::shared_ptr<Command> command = sequence.Commands[index](_injector, arguments);
        _commands.push_back(command);
        const auto drop = [this, finished = command.get()] {
            std::erase_if(_commands, [finished](const auto& held) { return held.get() == finished; });
        };
        const auto goOn = [this, &sequence, index, arguments, drop] {
            if (sequence.Mode == Runs::Always) After(0, {this, drop});  // It is on the stack until then.
            RunFrom(sequence, index + 1, arguments);
        };
        command->Run({this, goOn});
    };
    // Here an exception goes on to whoever dispatched the signal or released the previous command.
    // In a sequence that runs once, each command has its own `try`, so the innermost one reports
    // the failure and the outer ones see none.
    if (sequence.Mode == Runs::Always) return run();
    try {
        run();
    } catch (const std::exception& error) {
        Log::Write(LogLevel::Exception, error.what());
        SequenceFailed.Dispatch();
    }
}

void Context::Register(View& view) {
    if (!_started) return;

    // Children before parents, so that a view's parts are usable when it is post-constructed.
    std::vector<View*> views = view.GetNode().GetAllInChildren<View>(Search::All);
    std::ranges::reverse(views);
    for (View* part : views) {
        if (&part->GetNode() != &view.GetNode()) Log::Guarded([&] { RegisterAlone(*part); });
    }
    RegisterAlone(view);
}

void Context::RegisterAlone(View& view) {
    // Marked before it is filled, so a view whose filling throws is not tried again.
    if (std::exchange(view._registered, true)) return;
    _injector.Fill(view);

    const auto mediation = _mediations.find(view.ClassId());
    if (mediation == _mediations.end()) return;

    const Supplied supplied = mediation->second.Supply(view);
    for (const auto add : mediation->second.Mediators) {
        Mediator& mediator = add(view.GetNode(), [&](Mediator& added) {
            added.PreRegister();
            _injector.Fill(added, {&supplied, 1});
        });
        view._ownMediators.emplace_back(mediator);
        // From here on `Remove` calls `OnRemove`; a mediator whose filling threw never gets that
        // call.
        mediator._registered = true;
        mediator.OnRegister();
    }
}

}  // namespace tarvello
