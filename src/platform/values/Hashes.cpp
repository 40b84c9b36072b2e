/*
 * Computes an MD5 digest, a CRC-32 checksum and random identifiers. OpenSSL supplies the digest
 * and the random bytes, zlib the checksum. Both sixteen-byte results pass through one hex
 * formatter, and a failure in OpenSSL becomes an exception, not a result made of zeros.
 */
#include "platform/values/Hashes.h"

#include <array>
#include <stdexcept>

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <zlib.h>

namespace tarvello {
namespace {

using Bytes16 = std::array<unsigned char, 16>;

std::string ToHex(const Bytes16& bytes) {
    return fmt::format("{:02x}", fmt::join(bytes, ""));
}

}  // namespace

std::string Md5Hex(std::string_view bytes) {
    Bytes16 digest{};
    if (!EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_md5(), nullptr)) {
        throw std::runtime_error("This system offers no MD5");
    }
    return ToHex(digest);
}

uint32_t Crc32(std::string_view bytes) {
    return crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

std::string NewGuid() {
    Bytes16 bytes{};
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("This system offers no random bytes");
    bytes[6] = (bytes[6] & 0x0F) | 0x40;  // version 4
    bytes[8] = (bytes[8] & 0x3F) | 0x80;  // the standard variant

    std::string guid = ToHex(bytes);
    // Each position counts the dashes already put in, so they must go in ascending: 32 digits
    // become 36 characters, grouped 8-4-4-4-12.
    for (const size_t dash : {8, 13, 18, 23}) guid.insert(dash, "-");
    return guid;
}

}  // namespace tarvello
