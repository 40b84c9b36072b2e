/*
 * Speaks just enough of the websocket protocol over a blocking script to play the server: the
 * handshake comes first, then frames are written unmasked and read masked.
 */
#pragma once

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/sha.h>

#include "support/LoopbackPeer.h"

/// The server's side of a websocket, for the script of a `LoopbackPeer`.
namespace tarvello::websocket_peer {

// Each value is a whole first byte: the high bit marks the final fragment, the low four bits hold
// the opcode.
enum Opcode : uint8_t { Text = 0x81, Close = 0x88, Ping = 0x89, Pong = 0x8A };

inline void AcceptHandshake(LoopbackPeer& peer) {
    const std::string head = peer.ReadHead();
    // The key is 16 bytes in base64, hence 24 characters; the fixed suffix is the one the
    // websocket standard prescribes for the accept hash.
    const std::string key = head.substr(head.find("-Key: ") + 6, 24) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
    unsigned char digest[SHA_DIGEST_LENGTH];
    // The 20 bytes of a SHA-1 digest become 28 base64 characters, and EVP_EncodeBlock adds a
    // terminating zero.
    unsigned char accept[29];
    SHA1(reinterpret_cast<const unsigned char*>(key.data()), key.size(), digest);
    EVP_EncodeBlock(accept, digest, sizeof digest);
    peer.Write(fmt::format("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                           "Sec-WebSocket-Accept: {}\r\n\r\n",
                           reinterpret_cast<const char*>(accept)));
}

// Short frames only.
inline void WriteFrame(LoopbackPeer& peer, Opcode opcode, const std::string& data) {
    // The size must stay at 125 or below, since 126 and 127 in this byte announce a longer size
    // field.
    peer.Write(std::string{static_cast<char>(opcode), static_cast<char>(data.size())} + data);
}

// Up to 255 bytes.
inline std::string ReadFrame(LoopbackPeer& peer) {
    const std::string head = peer.Read(2);
    if (head.size() < 2) return {};
    const size_t shortSize = head[1] & 0x7F;
    // 126 means that a two-byte size follows, high byte first. A size of 200 arrives as 0 and 200,
    // and the cast keeps the 200 from turning negative.
    const size_t size = shortSize == 126 ? static_cast<uint8_t>(peer.Read(2).at(1)) : shortSize;
    const std::string mask = peer.Read(4);
    std::string data = peer.Read(size);
    // A client masks its data with four bytes used in turn, and a second XOR restores it.
    for (size_t index = 0; index < data.size(); ++index) data[index] ^= mask[index % 4];
    return data;
}

}  // namespace tarvello::websocket_peer
