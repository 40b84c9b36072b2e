#pragma once

#include <map>
#include <string>
#include <string_view>

namespace tarvello {

class Owner;

/// The ids of one template, or of one use of a widget.
class IdScope {
public:
    struct Entry {
        Owner* Target;         ///< A node or a component.
        const IdScope* Inner;  ///< When the node is a widget's root.
    };

    bool TryAdd(const std::string& id, Entry entry) { return _entries.emplace(id, entry).second; }

    /// When the root is itself a widget, that widget's ids count as these, unless hidden.
    void Extend(const IdScope* base) { _base = base; }

    /// "close", or "window.close" for an id inside the widget "window". Null when there is none.
    Owner* Find(std::string_view path) const {
        const size_t dot = path.find('.');
        const auto found = _entries.find(path.substr(0, dot));
        if (found == _entries.end()) return _base ? _base->Find(path) : nullptr;
        if (dot == path.npos) return found->second.Target;
        return found->second.Inner ? found->second.Inner->Find(path.substr(dot + 1)) : nullptr;
    }

private:
    std::map<std::string, Entry, std::less<>> _entries;
    const IdScope* _base = nullptr;
};

}  // namespace tarvello
