#include "platform/assets/Bundle.h"

#include <zip.h>

#include "platform/log/Log.h"

namespace tarvello {
namespace {

constexpr std::string_view SheetEntry = "sprites.sheet";
constexpr std::string_view DocumentsFolder = "documents/";

/// Keeps a small hostile file from unpacking into all of our memory.
constexpr uint64_t LargestContents = 256 << 20;

/// The entries by name; nothing when anything is amiss, a checksum included.
std::optional<std::map<std::string, std::string>> Unzip(std::string_view file) {
    zip_source_t* source = zip_source_buffer_create(file.data(), file.size(), 0, nullptr);
    if (!source) return std::nullopt;
    const std::unique_ptr<zip_t, decltype(&zip_discard)> archive(
        zip_open_from_source(source, ZIP_RDONLY | ZIP_CHECKCONS, nullptr), zip_discard);
    if (!archive) {
        zip_source_free(source);
        return std::nullopt;
    }

    std::map<std::string, std::string> entries;
    uint64_t allowance = LargestContents;
    for (zip_int64_t index = 0; index < zip_get_num_entries(archive.get(), 0); ++index) {
        zip_stat_t stat;
        if (zip_stat_index(archive.get(), index, 0, &stat) != 0 || stat.size > allowance) return std::nullopt;
        allowance -= stat.size;

        // The checksum is compared only when a read runs into the entry's end.
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen_index(archive.get(), index, 0),
                                                                       zip_fclose);
        std::string contents(stat.size, '\0');
        char beyond = 0;
        if (!entry || zip_fread(entry.get(), contents.data(), stat.size) != std::ssize(contents)) return std::nullopt;
        if (zip_fread(entry.get(), &beyond, 1) != 0) return std::nullopt;
        entries[stat.name] = std::move(contents);
    }
    return entries;
}

template <class T>
Routine CompleteNextFrame(Async<T> result, std::function<T()> load) {
    co_await NextFrame();
    T loaded{};
    Log::Guarded([&] { loaded = load(); });
    result.Complete(std::move(loaded));
}

}  // namespace

Bundle::Bundle(std::string name, std::string_view file) : _name(std::move(name)) {
    auto entries = Unzip(file);
    if (!entries || entries->empty()) throw std::runtime_error(fmt::format("The bundle {} is damaged", _name));

    for (auto& [entry, contents] : *entries) {
        if (entry == SheetEntry) _sprites.emplace(fmt::format("{}/{}", _name, entry), contents);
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
    StartRoutine(this, CompleteNextFrame(result, std::move(load)));
    return result;
}

Async<SpriteRef> Bundle::LoadSprite(std::string name) {
    return Later<SpriteRef>([this, name] { return FindSprite(name); });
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
