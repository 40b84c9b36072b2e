#pragma once

#include <optional>

#include "platform/assets/SpriteSheet.h"
#include "platform/reactive/Async.h"

namespace tarvello {

/// A text of a bundle, which the game makes into a config or a template.
struct BundleDocument {
    std::string Name;    ///< Its path in the bundle's folder, without the extension.
    std::string Format;  ///< "json" or "xml".
    std::string Origin;  ///< Bundle and file, for error messages.
    std::string Text;
};

using BundleDocumentRef = std::shared_ptr<const BundleDocument>;

/// Sprites and documents that travel as one file. What it has handed out stays valid after it is unloaded or gone.
/// The `Load...` calls answer in a later frame, with nothing for what is missing or damaged.
class Bundle final : public Owner {
public:
    /// Checks every entry of the file. Throws an error that names the bundle when it is damaged.
    explicit Bundle(const std::shared_ptr<const ZipFile>& archive);
    Bundle(std::string name, std::string file);

    const std::string& Name() const { return _name; }
    bool IsLoaded() const { return _isLoaded; }

    SpriteRef FindSprite(std::string_view name);
    BundleDocumentRef FindDocument(std::string_view name) const;

    Async<BundleDocumentRef> LoadDocument(std::string name);

    /// In alphabetical order.
    Async<std::vector<SpriteRef>> LoadAllSprites();
    Async<std::vector<BundleDocumentRef>> LoadAllDocuments(std::string format);

    /// Lets go of everything; from now on the bundle is empty.
    void Unload();

private:
    template <class T>
    Async<T> Later(std::function<T()> load);

    std::string _name;
    bool _isLoaded = true;
    std::optional<SpriteSheet> _sprites;
    std::map<std::string, BundleDocumentRef, std::less<>> _documents;
};

using BundleRef = std::shared_ptr<Bundle>;

}  // namespace tarvello
