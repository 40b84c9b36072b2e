#pragma once

#include <map>
#include <set>

#include "platform/json/ReadContext.h"
#include "platform/scene/Node.h"
#include "platform/templates/Theme.h"

namespace tarvello {

class AssetLibrary;

/// The templates of content/templates/ (see docs/templates.md), each built once, when first asked for, as a dormant
/// tree. A path has no extension: "hud/Bar". Whatever is wrong with a template throws a `TemplateError`.
class TemplateLibrary {
public:
    /// Reads the theme and the widgets. Sprites, textures and sounds are found in `assets`.
    explicit TemplateLibrary(AssetLibrary& assets);
    TemplateLibrary(const TemplateLibrary&) = delete;

    bool Has(std::string_view path) const { return _paths.contains(path); }
    std::vector<std::string> AllPaths() const { return {_paths.begin(), _paths.end()}; }

    const Node& Get(std::string_view path) { return Root(path); }
    Node& Instantiate(std::string_view path, Node& parent) { return parent.Instantiate(Get(path)); }

    /// Returns the `T` of the copy's root.
    template <class T>
    T& Instantiate(std::string_view path, Node& parent) {
        return parent.Instantiate(Get(path).Require<T>());
    }

    /// Builds a template that comes from elsewhere, such as a bundle. `context` is a copy of `Resolvers()` that also
    /// knows the bundle's assets.
    std::unique_ptr<Node> Build(std::string_view text, std::string_view fileName, const ReadContext& context);
    std::unique_ptr<Node> Build(std::string_view text, std::string_view fileName) {
        return Build(text, fileName, _resolvers);
    }

    /// Where other folders say how their assets are found by name: `Resolvers().Resolve<MeshRef>(...)`.
    ReadContext& Resolvers() { return _resolvers; }

    const Theme& GetTheme() const { return _theme; }

    /// For the templates built so far: each `Ref` of a view that was neither bound nor declared "none".
    const std::vector<std::string>& UnsetReferences() const { return _unsetReferences; }

private:
    friend class TemplateBuilder;

    void AddResolvers();
    void AddWidgets(const std::string& file);
    const XmlElement* FindWidget(std::string_view name) const;
    const XmlElement& File(std::string_view path);
    Node& Root(std::string_view path);
    std::unique_ptr<Node> Build(const XmlElement& file, std::string_view path, const ReadContext& context);

    AssetLibrary& _assets;
    ReadContext _resolvers = ReadContext::Strict();
    Theme _theme;
    std::set<std::string, std::less<>> _paths;
    std::map<std::string, XmlElement, std::less<>> _widgets;
    std::map<std::string, XmlElement, std::less<>> _files;             // Only while templates are being built.
    std::map<std::string, std::unique_ptr<Node>, std::less<>> _roots;  // Null while it is being built.
    std::vector<std::string> _unsetReferences;
};

}  // namespace tarvello
