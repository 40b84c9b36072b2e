/*
 * Packs entries into uncompressed zip files in memory, as recipes whose ingredients are the
 * entries. The manifest is such a zip too, with one text made from the hashes of the finished
 * bundles.
 */
#include "pipeline/Bundles.h"

#include <fmt/format.h>
#include <zip.h>

namespace tarvello::tools {
namespace {

/// The same bytes for the same entries, whenever it is made. Nothing is compressed: the pictures are already.
Bytes Zip(const Results& entries) {
    constexpr int FirstOfJanuary1980 = 0x21;
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    // Closing the archive gives up its hold on the target; this second one keeps the buffer
    // readable until zip_source_free.
    zip_source_keep(target);
    for (const auto& [name, contents] : entries) {
        // The last 0 leaves the bytes with `entries`. They are read only in zip_close, so they
        // must live until then.
        zip_source_t* source = zip_source_buffer(archive, contents.data(), contents.size(), 0);
        const zip_int64_t index = zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8);
        zip_set_file_compression(archive, index, ZIP_CM_STORE, 0);
        // A fixed date, or the bytes would change with the clock.
        zip_file_set_dostime(archive, index, 0, FirstOfJanuary1980, 0);
    }
    if (zip_close(archive) != 0) throw std::runtime_error(zip_strerror(archive));

    zip_stat_t stat;
    zip_source_stat(target, &stat);
    Bytes file(stat.size, '\0');
    zip_source_open(target);
    zip_source_read(target, file.data(), file.size());
    zip_source_close(target);
    zip_source_free(target);
    return file;
}

}  // namespace

Recipe Bundle(const Recipes& entries) {
    return {"bundle", entries, Zip};
}

Recipe ManifestBundle(const Recipes& bundles) {
    return Recipe("manifest", bundles, [](const Results& made) {
        std::string lines;
        for (const auto& [name, bundle] : made) lines += fmt::format("{} {}\n", name, HashOf(bundle));
        return Zip({{"documents/assetbundlemanifest.txt", lines}});
    });
}

}  // namespace tarvello::tools
