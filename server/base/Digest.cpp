/*
 * Wraps OpenSSL and zlib for checksums and random secrets. The MD5 digest and the secret are both
 * blocks of 16 bytes, and leave as 32 lowercase hex digits.
 */
#include "server/base/Digest.h"

#include <array>
#include <stdexcept>

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <zlib.h>

namespace tarvello::server {
namespace {

using Block = std::array<unsigned char, 16>;

// The padding keeps two digits for each byte: 0x0a, 0xff becomes "0aff", not "aff".
std::string Hex(const Block& block) {
    return fmt::format("{:02x}", fmt::join(block, ""));
}

}  // namespace

std::string Md5Hex(std::string_view bytes) {
    Block digest;
    // OpenSSL may be set up to refuse MD5, as in its FIPS mode.
    if (EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_md5(), nullptr) != 1) {
        throw std::runtime_error("MD5 is not available");
    }
    return Hex(digest);
}

std::uint32_t Crc32(std::string_view bytes) {
    return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

std::string SecretHex() {
    Block secret;
    if (RAND_bytes(secret.data(), secret.size()) != 1) throw std::runtime_error("There is no secure source of chance");
    return Hex(secret);
}

}  // namespace tarvello::server
