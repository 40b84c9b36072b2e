/*
 * Unpacks an archive into a sprite sheet and a map of documents, and answers lookups from these.
 * The constructor reads every entry, so damage shows up there. The `Load...` calls wrap the same
 * lookups in a routine that waits one frame; they look only then, so a bundle unloaded in the
 * meantime answers with nothing.
 */
#include "platform/assets/Bundle.h"

#include "platform/assets/ZipFile.h"
#include "platform/log/Log.h"

namespace tarvello {
namespace {

constexpr std::string_view DocumentsFolder = "documents/";

// Takes its parameters by value, since they must outlive the caller's own variables while the
// routine waits. `loaded` starts out empty, so an error in `load` still completes the result.
template <class T>
Routine CompleteNextFrame(Async<T> result, std::function<T()> load) {
    co_await NextFrame();
    T loaded{};
    Log::Guarded([&] { loaded = load(); });
    result.Complete(std::move(loaded));
}

}  // namespace

Bundle::Bundle(std::string name, std::string file) : Bundle(ZipFile::FromBytes(std::move(name), std::move(file))) {}

Bundle::Bundle(const std::shared_ptr<const ZipFile>& archive) : _name(archive->Name()) {
    for (const std::string& entry : archive->Entries()) {
        std::string contents = archive->Read(entry);
        if (entry == SpriteSheet::Index) _sprites.emplace(archive, contents);
        // For "documents/hud/Bar.xml" the dot is at 17 and the folder takes 10, so the name is the
        // 7 characters "hud/Bar" and the format "xml".
        const size_t dot = entry.rfind('.');
        if (!entry.starts_with(DocumentsFolder) || dot == entry.npos) continue;

        const std::string path = entry.substr(DocumentsFolder.size());
        const std::string document = path.substr(0, dot - DocumentsFolder.size());
        _documents[document] = std::make_shared<BundleDocument>(
            BundleDocument{document, entry.substr(dot + 1), fmt::format("{}/{}", _name, path), std::move(contents)});
    }
}

SpriteRef Bundle::FindSprite(std::string_view name) {
    return _sprites ? _sprites->Find(name) : nullptr;
}

BundleDocumentRef Bundle::FindDocument(std::string_view name) const {
    const auto found = _documents.find(name);
    return found == _documents.end() ? nullptr : found->second;
}

template <class T>
Async<T> Bundle::Later(std::function<T()> load) {
    const Async<T> result;
    // The bundle owns the routine, so `load` may capture `this`.
    StartRoutine(this, CompleteNextFrame(result, std::move(load)));
    return result;
}

Async<BundleDocumentRef> Bundle::LoadDocument(std::string name) {
    return Later<BundleDocumentRef>([this, name] { return FindDocument(name); });
}

Async<std::vector<SpriteRef>> Bundle::LoadAllSprites() {
    return Later<std::vector<SpriteRef>>([this] {
        std::vector<SpriteRef> sprites;
        if (!_sprites) return sprites;
        for (const std::string& name : _sprites->Names()) sprites.push_back(_sprites->Find(name));
        return sprites;
    });
}

Async<std::vector<BundleDocumentRef>> Bundle::LoadAllDocuments(std::string format) {
    return Later<std::vector<BundleDocumentRef>>([this, format] {
        std::vector<BundleDocumentRef> documents;
        // The map is sorted by name, and so is the answer.
        for (const auto& [name, document] : _documents) {
            if (document->Format == format) documents.push_back(document);
        }
        return documents;
    });
}

void Bundle::Unload() {
    _isLoaded = false;
    _sprites.reset();
    _documents.clear();
}

}  // namespace tarvello
