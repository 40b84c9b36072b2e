#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "platform/context/Command.h"
#include "platform/context/View.h"
#include "platform/inject/Injector.h"
#include "platform/object/Signal.h"
#include "platform/scene/Scene.h"

namespace tarvello {

/// Whether a signal runs its commands at every dispatch, or no more once they have all finished.
enum class Runs { Always, Once };

/// A scene's wiring: an injector on top of the scene's services, the commands that signals run, and the mediators that
/// views get. The scene owns it, and it outlasts every view.
class Context : public SceneSystem {
public:
    /// Gives the scene its context. Nothing is mapped until `Start`.
    template <class T = Context>
    static T& AddTo(Scene& scene) {
        return static_cast<T&>(scene.AddSystem<Context>(std::make_unique<T>(scene)));
    }

    explicit Context(Scene& scene);

    Scene& GetScene() const { return _scene; }
    Injector& Binder() { return _injector; }

    /// Maps the bindings, then registers the views that were there before.
    void Start();
    bool IsStarted() const { return _started; }

    /// Binds the signal, if need be, so that a dispatch runs new instances of these commands, one after the other.
    template <class SignalClass, class... Commands>
    void BindCommands(Runs runs = Runs::Always) {
        _injector.BindSignals<SignalClass>();
        Listen(_injector.Get<SignalClass>(), AddSequence({&CreateCommand<Commands>...}, runs));
    }

    /// A sequence that runs once has ended early: one of its commands threw.
    Signal<> SequenceFailed;

    /// Every view of exactly this class gets these mediators, in order, after any that were bound before.
    template <class ViewClass, class... Mediators>
    void BindMediators() {
        Mediation& mediation = _mediations[TypeId::Of<ViewClass>()];
        mediation.Supply = [](View& view) { return Supply(Injector::Borrow(&static_cast<ViewClass&>(view))); };
        (mediation.Mediators.push_back(&AddMediator<Mediators>), ...);
    }

protected:
    virtual void MapBindings() {}
    void OnSceneEnd() override;

private:
    friend class View;

    using Arguments = std::vector<Supplied>;
    using CommandMaker = std::shared_ptr<Command> (*)(Injector&, const Arguments&);
    using Preparation = std::function<void(Mediator&)>;

    struct Sequence {
        std::vector<CommandMaker> Commands;
        Runs Mode;
        Subscription Listening;
    };

    struct Mediation {
        Supplied (*Supply)(View&) = nullptr;
        std::vector<Mediator& (*)(Node&, const Preparation&)> Mediators;
    };

    template <class T>
    static std::shared_ptr<Command> CreateCommand(Injector& injector, const Arguments& arguments) {
        return injector.Create<T>(arguments);
    }

    template <class T>
    static Mediator& AddMediator(Node& node, const Preparation& prepare) {
        return node.Add<T>(prepare);
    }

    template <class T>
    static Supplied Supply(const T& value) {
        return Supply(std::make_shared<T>(value));
    }

    template <class T>
    static Supplied Supply(const std::shared_ptr<T>& object) {
        return {TypeId::Of<T>(), std::const_pointer_cast<std::remove_const_t<T>>(object)};
    }

    template <class... Args>
    void Listen(Signal<Args...>& signal, Sequence& sequence) {
        sequence.Listening =
            signal.AddListener(this, [this, &sequence](Args... args) { RunFrom(sequence, 0, {Supply(args)...}); });
    }

    Sequence& AddSequence(std::vector<CommandMaker> commands, Runs runs);
    void RunFrom(Sequence& sequence, size_t index, const Arguments& arguments);

    void Register(View& view);
    void RegisterAlone(View& view);

    Scene& _scene;
    Injector _injector;
    std::vector<std::unique_ptr<Sequence>> _sequences;
    std::vector<std::shared_ptr<Command>> _commands;
    std::unordered_map<TypeId, Mediation> _mediations;
    bool _started = false;
};

}  // namespace tarvello
