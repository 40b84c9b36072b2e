#include "pipeline/Bundles.h"

#include <fmt/format.h>
#include <zlib.h>

namespace tarvello::tools {
namespace {

void Put(Bytes& bytes, size_t number, int width) {
    for (int index = 0; index < width; ++index) bytes += static_cast<char>(number >> (8 * index));
}

/// What an entry's own header and its line in the directory have in common.
Bytes Describe(const std::string& name, const Bytes& contents) {
    constexpr int FirstOfJanuary1980 = 0x21;
    Bytes fields;
    Put(fields, 10, 2);  // The version needed to read it.
    Put(fields, 0, 6);   // No flags, no compression, midnight.
    Put(fields, FirstOfJanuary1980, 2);
    Put(fields, crc32_z(0, reinterpret_cast<const Bytef*>(contents.data()), contents.size()), 4);
    Put(fields, contents.size(), 4);
    Put(fields, contents.size(), 4);
    Put(fields, name.size(), 2);
    Put(fields, 0, 2);  // No extra fields.
    return fields;
}

// Written by hand because a library stamps the local time into it. Nothing is compressed: the pictures are already.
Bytes Zip(const Results& entries) {
    Bytes files, directory;
    for (const auto& [name, contents] : entries) {
        const Bytes fields = Describe(name, contents);
        directory += "PK\1\2";
        Put(directory, 10, 2);  // The version that wrote it.
        directory += fields;
        Put(directory, 0, 2);  // No comment,
        Put(directory, 0, 8);  // one disk, no attributes.
        Put(directory, files.size(), 4);
        directory += name;
        files += "PK\3\4" + fields + name + contents;
    }

    Bytes end = "PK\5\6";
    Put(end, 0, 4);  // One disk.
    Put(end, entries.size(), 2);
    Put(end, entries.size(), 2);
    Put(end, directory.size(), 4);
    Put(end, files.size(), 4);
    Put(end, 0, 2);  // No comment.
    return files + directory + end;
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
