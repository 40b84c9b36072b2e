#pragma once

#include <deque>

#include "platform/templates/FieldAssigner.h"

namespace tarvello {

class TemplateLibrary;

/// Builds one template: first all its nodes and components, then their fields, so that a reference may point forward.
class TemplateBuilder {
public:
    TemplateBuilder(TemplateLibrary& library, ReadContext context) : _library(library), _fields(std::move(context)) {}

    /// `name` is the root's, unless it gives itself one.
    std::unique_ptr<Node> Build(const XmlElement& file, const std::string& name);

    std::vector<std::string> UnsetReferences() const { return _fields.UnsetReferences(); }

private:
    struct Built {
        Node* Root;
        const IdScope* Inner;
    };

    Built AddNode(Tag tag, Node* parent);
    Built AddPlainNode(const Tag& tag, Node* parent);
    Built AddUse(Tag& tag, const XmlElement& definition, Node* parent);
    Built AddBody(const XmlElement& definition, const std::shared_ptr<Surroundings>& inside, Node* parent);
    void AddComponent(Tag tag, const ComponentClass& componentClass, Node& node, bool adjustPresent);

    std::shared_ptr<Surroundings> Enter(const XmlElement& definition, const std::string& usedAt);
    const ComponentClass* ComponentClassOf(const Tag& tag) const;
    const XmlElement& DefinitionOf(Tag& tag) const;

    TemplateLibrary& _library;
    FieldAssigner _fields;
    std::unique_ptr<Node> _root;
    std::deque<IdScope> _scopes;
};

}  // namespace tarvello
