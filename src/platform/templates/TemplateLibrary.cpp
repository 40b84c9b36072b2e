/*
 * Sorts the XML files of the templates folder into the theme, the widget definitions and plain
 * template paths, then builds a template's node tree on demand and keeps it. The constructor
 * registers the resolvers and reads the theme and the widgets, but a template is not parsed until
 * Root asks File for it. Root passes the parsed XML to the private Build, which lets a
 * TemplateBuilder make the nodes. The map of roots is both the cache of finished trees and the
 * record of builds in progress.
 */
#include "platform/templates/TemplateLibrary.h"

#include "platform/assets/AssetLibrary.h"
#include "platform/templates/TemplateBuilder.h"

namespace tarvello {
namespace {

constexpr std::string_view Folder = "templates/";
constexpr std::string_view Extension = ".xml";

XmlElement ParseSingle(std::string_view text, std::string_view fileName) {
    std::vector<XmlElement> top = XmlElement::Parse(text, fileName);
    if (top.size() > 1) throw TemplateError(top[1].Place, "a second top element");
    // The parser rejects a text without an element as damaged, so there is a first one to take.
    return std::move(top.at(0));
}

template <class Find>
void ResolveByName(ReadContext& context, std::string_view kind, Find find) {
    using Asset = std::invoke_result_t<Find, std::string_view>;
    context.Resolve<Asset>([kind, find](const Json& name) {
        // "none" yields an empty asset on purpose, while a name that is not found throws.
        if (name == "none") return Asset{};
        Asset asset = find(name.AsText());
        if (!asset) throw JsonError(fmt::format("there is no {} \"{}\"", kind, name.AsText()));
        return asset;
    });
}

}  // namespace

TemplateLibrary::TemplateLibrary(AssetLibrary& assets) : _assets(assets) {
    AddResolvers();
    for (const std::string& file : assets.FilesIn("templates")) {
        if (!file.ends_with(Extension)) continue;
        // Cuts folder and extension: "templates/hud/Bar.xml" has 21 characters, and 21 - 10 - 4
        // leaves the 7 of "hud/Bar".
        const std::string path = file.substr(Folder.size(), file.size() - Folder.size() - Extension.size());
        if (path == "theme") {
            _theme.Load(ParseSingle(assets.ReadFile(file), file));
        } else if (path.starts_with("widgets/")) {
            AddWidgets(file);
        } else {
            _paths.insert(path);
        }
    }
}

void TemplateLibrary::AddResolvers() {
    ResolveByName(_resolvers, "sprite", std::bind_front(&AssetLibrary::FindSprite, &_assets));
    ResolveByName(_resolvers, "texture", std::bind_front(&AssetLibrary::FindTexture, &_assets));
    ResolveByName(_resolvers, "sound", std::bind_front(&AssetLibrary::FindClip, &_assets));
    _resolvers.Resolve<Color>([this](const Json& value) {
        // The theme is searched when a value is read, so this can be registered before the theme
        // is loaded. Anything that is not a theme colour is read with a separate strict context
        // instead of these resolvers.
        const std::optional<Color> named = value.IsString() ? _theme.FindColor(value.AsText()) : std::nullopt;
        return named ? *named : FromJson<Color>(value, ReadContext::Strict());
    });
}

void TemplateLibrary::AddWidgets(const std::string& file) {
    std::vector<XmlElement> widgets = XmlElement::Parse(_assets.ReadFile(file), file);
    // The children are moved into a temporary first, because the assignment destroys the wrapper
    // element that owns them.
    if (widgets.size() == 1 && widgets.front().Name == "Widgets") widgets = std::exchange(widgets.front().Children, {});

    for (const XmlElement& widget : widgets) {
        if (widget.Name != "Widget") throw TemplateError(widget.Place, "expected a <Widget>");
        // One map serves all widget files, so a name must be unique across them, not just within
        // its own file.
        const auto [entry, added] = _widgets.emplace(widget.Require("name").Value, widget);
        if (!added) throw TemplateError(widget.Place, entry->first + " is defined already, at " + entry->second.Place);
    }
}

const XmlElement* TemplateLibrary::FindWidget(std::string_view name) const {
    const auto found = _widgets.find(name);
    return found == _widgets.end() ? nullptr : &found->second;
}

// The reference points into _files and holds until Root clears that map.
const XmlElement& TemplateLibrary::File(std::string_view path) {
    if (const auto parsed = _files.find(path); parsed != _files.end()) return parsed->second;
    const std::string file = fmt::format("{}{}{}", Folder, path, Extension);
    if (!Has(path)) throw TemplateError(file, "there is no such template");
    return _files.emplace(path, ParseSingle(_assets.ReadFile(file), file)).first->second;
}

Node& TemplateLibrary::Root(std::string_view path) {
    if (const auto built = _roots.find(path); built != _roots.end()) {
        if (!built->second) throw TemplateError(File(path).Place, "a cycle: the template refers to itself");
        return *built->second;
    }

    // The null entry marks this build as running: a nested call for the same path finds it and
    // reports a cycle.
    const auto entry = _roots.emplace(path, nullptr).first;
    try {
        entry->second = Build(File(path), path, _resolvers);
        // Outer builds still read their parsed XML. If building "hud/Bar" asks for "hud/Icon", the
        // entry of "hud/Bar" is still null when the icon is done, so the files stay until the bar
        // is done too.
        const bool areAllBuilt = std::ranges::all_of(_roots, [](const auto& root) { return root.second != nullptr; });
        if (areAllBuilt) _files.clear();
        return *entry->second;
    } catch (...) {
        // Without this the null entry would remain, and the next request would report a cycle
        // instead of trying again.
        _roots.erase(entry);
        throw;
    }
}

std::unique_ptr<Node> TemplateLibrary::Build(std::string_view text, std::string_view fileName,
                                             const ReadContext& context) {
    return Build(ParseSingle(text, fileName), fileName, context);
}

std::unique_ptr<Node> TemplateLibrary::Build(const XmlElement& file, std::string_view path,
                                             const ReadContext& context) {
    // The public overload passes a file name that may have the extension, Root a path without it.
    if (path.ends_with(Extension)) path.remove_suffix(Extension.size());
    TemplateBuilder builder{*this, context};
    // The root node is named after the last part of the path: "hud/Bar" gives "Bar". Without a
    // slash, npos + 1 wraps to 0 and the whole path is taken.
    std::unique_ptr<Node> root = builder.Build(file, std::string{path.substr(path.rfind('/') + 1)});
    std::ranges::move(builder.UnsetReferences(), std::back_inserter(_unsetReferences));
    return root;
}

}  // namespace tarvello
