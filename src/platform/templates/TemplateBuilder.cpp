/*
 * Turns the XML of a template into a tree of nodes with components. AddNode makes a plain node or
 * hands over to AddUse, which enters the definition of a widget or an included template and builds
 * its body through AddNode again. Each definition entered gets its own surroundings and id scope,
 * while all field values go into one shared queue. Build empties that queue once the tree stands,
 * and then gives the root away, so a builder serves for one template.
 */
#include "platform/templates/TemplateBuilder.h"

#include "platform/templates/TemplateLibrary.h"

namespace tarvello {
namespace {

// With this prefix a name means the component even where a widget has the same name.
constexpr std::string_view ComponentPrefix = "This.";

/// <Widget> and <Template> declare parameters and wrap the root; any other element is the root itself.
bool IsWrapper(const XmlElement& definition) {
    return definition.Name == "Widget" || definition.Name == "Template";
}

const XmlElement& RootOf(const XmlElement& definition) {
    if (!IsWrapper(definition)) return definition;
    if (definition.Children.size() != 1) throw TemplateError(definition.Place, "there must be exactly one root node");
    return definition.Children.front();
}

void AddId(const Tag& tag, const Argument& id, IdScope::Entry entry) {
    // IdScope::Find splits its path at dots, so an id with a dot in it could not be found.
    if (id.Value.empty() || id.Value.find_first_of(". ,#") != std::string::npos) {
        tag.Fail(fmt::format("\"{}\" cannot be an id", id.Value));
    }
    if (!tag.Around().Ids->TryAdd(id.Value, entry)) tag.Fail(fmt::format("the id \"{}\" is taken", id.Value));
}

}  // namespace

std::unique_ptr<Node> TemplateBuilder::Build(const XmlElement& file, const std::string& name) {
    AddBody(file, Enter(file, ""), nullptr);
    // AddNode may have named the root after its id. Only a name written on the root element keeps
    // the file's name from replacing that.
    if (!RootOf(file).Find("name")) _root->SetName(name);
    _fields.AssignAll([this](std::string_view path) -> Node& { return _library.Root(path); });
    return std::move(_root);
}

std::shared_ptr<Surroundings> TemplateBuilder::Enter(const XmlElement& definition, const std::string& usedAt) {
    const auto inside = std::make_shared<Surroundings>();
    inside->Styles = &_library.GetTheme();
    // A deque leaves its elements in place as it grows at the end. Surroundings, id entries and
    // queued assignments all hold pointers to these scopes.
    inside->Ids = &_scopes.emplace_back();
    inside->UsedAt = usedAt;
    inside->Slots = std::make_shared<std::map<std::string, std::vector<Tag>>>();
    if (!IsWrapper(definition)) return inside;

    for (const XmlAttribute& declared : definition.Attributes) {
        if (declared.Name == "name") {
            inside->Widget = declared.Value;
        } else {
            inside->Parameters[declared.Name] = {{declared.Name, declared.Value, declared.Place + usedAt}, inside->Ids};
        }
    }
    return inside;
}

TemplateBuilder::Built TemplateBuilder::AddBody(const XmlElement& definition,
                                                const std::shared_ptr<Surroundings>& inside, Node* parent) {
    const Built root = AddNode({RootOf(definition), inside}, parent);
    // The inner scope of the root is known only once the root is built. For a plain node it is
    // null, and lookups end here.
    inside->Ids->Extend(root.Inner);
    return {root.Root, inside->Ids};
}

TemplateBuilder::Built TemplateBuilder::AddNode(Tag tag, Node* parent) {
    if (tag.HasText()) tag.Fail(fmt::format("<{}> cannot hold a text", tag.Name()));
    // Taken before AddUse matches arguments with parameters, but registered only afterwards, when
    // the node and its inner scope exist.
    const std::optional<Argument> id = tag.Take("id");
    const Built built = tag.Name() == "Node" ? AddPlainNode(tag, parent) : AddUse(tag, DefinitionOf(tag), parent);

    if (id) {
        AddId(tag, *id, {built.Root, built.Inner});
        built.Root->SetName(id->Value);
    }
    if (const std::optional<Argument> name = tag.Take("name")) built.Root->SetName(name->Value);
    // These are queued after the values from a widget's own body, and so override them.
    for (const Argument& argument : tag.Arguments()) _fields.Add(*built.Root, argument, built.Inner);
    return built;
}

TemplateBuilder::Built TemplateBuilder::AddPlainNode(const Tag& tag, Node* parent) {
    // Plain nodes in a widget's body bear the widget's name until an id or a name replaces it.
    const std::string name = tag.Around().Widget.empty() ? "Node" : tag.Around().Widget;
    Node& node = parent ? parent->CreateChild(name) : *(_root = Node::CreateDormant(name));
    for (const Tag& child : tag.Children()) {
        if (const ComponentClass* componentClass = ComponentClassOf(child)) {
            AddComponent(child, *componentClass, node, false);
        } else {
            AddNode(child, &node);
        }
    }
    return {&node, nullptr};
}

TemplateBuilder::Built TemplateBuilder::AddUse(Tag& tag, const XmlElement& definition, Node* parent) {
    // Within holds the definitions on the way down to here, compared by address. Uses side by side
    // are not on that way, so a widget may stand twice under one node.
    if (std::ranges::find(tag.Around().Within, &definition) != tag.Around().Within.end()) {
        tag.Fail(fmt::format("a cycle: what is defined at {} contains itself", definition.Place));
    }
    const std::shared_ptr<Surroundings> inside = Enter(definition, ", used at " + tag.Place());
    inside->Within = tag.Around().Within;
    inside->Within.push_back(&definition);
    // A declared parameter takes its value out of the tag, or keeps its default. Arguments that
    // match no parameter stay in the tag, and AddNode queues them for the root.
    for (auto& [name, value] : inside->Parameters) value = tag.Take(name).value_or(value);

    std::vector<Tag> components;
    for (Tag& child : tag.Children()) {
        if (ComponentClassOf(child)) {
            components.push_back(std::move(child));
        } else {
            const std::optional<Argument> slot = child.Take("slot");
            (*inside->Slots)[slot ? slot->Value : ""].push_back(std::move(child));
        }
    }

    const Built built = AddBody(definition, inside, parent);
    // These wait for the body, because they adjust components that the root may have got from it.
    for (const Tag& component : components) AddComponent(component, *ComponentClassOf(component), *built.Root, true);
    // This is what no Slot took. Children without a slot name go under the widget's root, while a
    // name left over is an error.
    for (const auto& [slot, children] : std::exchange(*inside->Slots, {})) {
        if (!slot.empty()) children.front().Fail(fmt::format("<{}> has no slot \"{}\"", tag.Name(), slot));
        for (const Tag& child : children) AddNode(child, built.Root);
    }
    return built;
}

void TemplateBuilder::AddComponent(Tag tag, const ComponentClass& componentClass, Node& node, bool adjustPresent) {
    if (tag.HasText()) tag.Fail(fmt::format("<{}> cannot hold a text", tag.Name()));
    const auto present = std::ranges::find(node.Components(), componentClass.Id, &Component::ClassId);
    // On a use, the first component of the class is adjusted, and one is added only if there is
    // none. In a plain node each element adds its own, so two Image elements there call Add twice.
    Component& component = adjustPresent && present != node.Components().end() ? **present : node.Add(componentClass);

    _fields.Introduce(component, tag.Place());
    if (const std::optional<Argument> id = tag.Take("id")) AddId(tag, *id, {&component, nullptr});
    for (const Argument& argument : tag.Arguments()) _fields.Add(component, argument, argument.Value);
    for (const Tag& field : tag.Children()) {
        _fields.Add(component, {{field.Name(), "", field.Place()}, field.Around().Ids}, field.ToValue());
    }
}

const ComponentClass* TemplateBuilder::ComponentClassOf(const Tag& tag) const {
    if (tag.Name().starts_with(ComponentPrefix)) return ComponentClass::Find(tag.Name().substr(ComponentPrefix.size()));
    // Inside the widget "Button" the name Button means the component, so a widget can be built
    // around the component whose name it shares.
    const bool meansWidget = tag.Name() != tag.Around().Widget && _library.FindWidget(tag.Name());
    return meansWidget ? nullptr : ComponentClass::Find(tag.Name());
}

const XmlElement& TemplateBuilder::DefinitionOf(Tag& tag) const {
    if (tag.Name() == "Include") {
        const std::optional<Argument> path = tag.Take("template");
        if (!path) tag.Fail("<Include> needs a template");
        if (!_library.Has(path->Value)) tag.Fail(fmt::format("there is no template \"{}\"", path->Value));
        return _library.File(path->Value);
    }
    if (const XmlElement* widget = _library.FindWidget(tag.Name())) return *widget;
    // A component gets here when it stands where a node is needed, such as at the root of a
    // definition.
    if (ComponentClassOf(tag)) tag.Fail(fmt::format("<{}> is a component, and needs a <Node> around it", tag.Name()));
    tag.Fail(fmt::format("<{}> is neither a widget nor a registered component", tag.Name()));
}

}  // namespace tarvello
