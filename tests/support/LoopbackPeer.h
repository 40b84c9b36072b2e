#pragma once

#include <functional>
#include <string>
#include <thread>

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

namespace tarvello {

/// The far end of one TCP connection, which follows a script on its own thread and then hangs up.
class LoopbackPeer {
public:
    explicit LoopbackPeer(std::function<void(LoopbackPeer&)> script) {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        auto* generic = reinterpret_cast<sockaddr*>(&address);
        if (bind(_listener, generic, size) || listen(_listener, 1) || getsockname(_listener, generic, &size)) {
            throw std::runtime_error("Cannot listen on the loopback address");
        }
        _port = ntohs(address.sin_port);
        _thread = std::thread([this, script] {
            _connection = accept(_listener, nullptr, nullptr);
            if (_connection < 0) return;
            const timeval patience{.tv_sec = 10};
            setsockopt(_connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
            script(*this);
            close(_connection);
        });
    }

    ~LoopbackPeer() {
        Finish();
        close(_listener);
    }

    /// Waits for the end of the script, and refuses connections from then on.
    void Finish() {
        shutdown(_listener, SHUT_RDWR);
        if (_thread.joinable()) _thread.join();
    }

    std::string Address(const std::string& scheme) const { return scheme + "://127.0.0.1:" + std::to_string(_port); }

    /// Less than was asked for when the other side has hung up.
    std::string Read(size_t count) const {
        std::string bytes(count, '\0');
        if (count > 0) bytes.resize(std::max<ssize_t>(recv(_connection, bytes.data(), count, MSG_WAITALL), 0));
        return bytes;
    }

    std::string ReadHead() const {
        std::string head;
        for (std::string next; !head.ends_with("\r\n\r\n") && !(next = Read(1)).empty();) head += next;
        return head;
    }

    void Write(std::string_view bytes) const { send(_connection, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

private:
    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    int _connection = -1;
    int _port = 0;
    std::thread _thread;
};

}  // namespace tarvello
