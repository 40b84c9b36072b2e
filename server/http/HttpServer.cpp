#include "server/http/HttpServer.h"

#include <mutex>
#include <set>
#include <thread>

#include <fmt/format.h>
#include <httplib.h>

namespace tarvello::server {
namespace {

constexpr std::size_t LargestBody = 1 << 20;
constexpr std::size_t MostConnections = 16;
constexpr int IdleSeconds = 120;

/// One client's socket. The library's own stream cannot be woken while it waits for the next request.
class Connection final : public httplib::Stream {
public:
    explicit Connection(socket_t socket) : _socket(socket) {
        const int on = 1;
        const timeval patience{.tv_sec = IdleSeconds};
        setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        setsockopt(socket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
    }

    ssize_t read(char* into, size_t size) override {
        if (_unread.empty()) {
            const ssize_t received = TEMP_FAILURE_RETRY(recv(_socket, _buffer.data(), _buffer.size(), 0));
            if (received <= 0) return received;
            _unread = {_buffer.data(), static_cast<std::size_t>(received)};
        }
        const std::size_t count = _unread.copy(into, size);
        _unread.remove_prefix(count);
        return static_cast<ssize_t>(count);
    }

    ssize_t write(const char* bytes, size_t size) override {
        return TEMP_FAILURE_RETRY(send(_socket, bytes, size, MSG_NOSIGNAL));
    }

    bool is_readable() const override { return true; }
    bool is_writable() const override { return true; }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return _socket; }

    void BreakOff() { shutdown(_socket, SHUT_RDWR); }

    void KeepSilent() {
        char ignored = 0;
        while (read(&ignored, 1) > 0) continue;
        shutdown(_socket, SHUT_RDWR);
    }

private:
    socket_t _socket;
    std::array<char, 4096> _buffer;
    std::string_view _unread;
};

/// The connection that this thread is serving.
thread_local Connection* served = nullptr;

Request Translate(const httplib::Request& raw, std::string_view body) {
    Request request = Request::Decode(raw.method, raw.target, body);
    for (const auto& [name, value] : raw.headers) {
        std::string key = name;
        for (char& letter : key) letter = letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter;
        request.Headers[key] = value;
    }
    return request;
}

void Deliver(const Response& response, httplib::Response& raw) {
    if (response.How == Delivery::BreakOff) return served->BreakOff();
    if (response.How == Delivery::KeepSilent) return served->KeepSilent();

    raw.status = static_cast<int>(response.Code);
    raw.set_content(response.Body, response.ContentType);
    if (!response.Etag.empty()) raw.set_header("Etag", fmt::format("\"{}\"", response.Etag));
}

}  // namespace

class HttpServer::Listener final : public httplib::Server {
public:
    explicit Listener(const HttpServer::Handler& handler) {
        new_task_queue = [] { return new httplib::ThreadPool(MostConnections); };
        set_payload_max_length(LargestBody);
        // By default a second server could share the port, and take half of the requests.
        set_socket_options([](socket_t socket) {
            const int on = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
        });

        Get(".*", [handler](const httplib::Request& in, httplib::Response& out) {
            Deliver(handler(Translate(in, "")), out);
        });
        // Left to itself, the library refuses a form of more than 8 KiB, which a long road exceeds.
        const HandlerWithContentReader withBody = [handler](const auto& in, auto& out, const auto& reader) {
            std::string body;
            const auto receive = [&](const char* bytes, size_t size) {
                return body.append(bytes, size).size() <= LargestBody;
            };
            const bool hasBody = in.has_header("Content-Length") || in.has_header("Transfer-Encoding");
            if (!hasBody || reader(receive)) Deliver(handler(Translate(in, body)), out);
        };
        Post(".*", withBody).Put(".*", withBody).Delete(".*", withBody);
    }

    void Run() {
        _thread = std::thread([this] { listen_after_bind(); });
        // Until then `stop` would do nothing.
        while (!is_running()) std::this_thread::yield();
    }

    void Finish() {
        stop();
        {
            const std::scoped_lock lock(_mutex);
            _stopping = true;
            for (const socket_t socket : _open) shutdown(socket, SHUT_RDWR);
        }
        _thread.join();
    }

private:
    bool process_and_close_socket(socket_t socket) override {
        if (Admit(socket)) {
            Connection connection(socket);
            served = &connection;
            bool closed = false;
            while (!closed && process_request(connection, false, closed, nullptr)) continue;
            served = nullptr;
        }
        const std::scoped_lock lock(_mutex);
        _open.erase(socket);
        return close(socket) == 0;
    }

    bool Admit(socket_t socket) {
        const std::scoped_lock lock(_mutex);
        return !_stopping && _open.insert(socket).second;
    }

    std::thread _thread;
    std::mutex _mutex;
    std::set<socket_t> _open;
    bool _stopping = false;
};

HttpServer::HttpServer(const std::string& host, int port, Handler handler)
    : _listener(std::make_unique<Listener>(handler)), _port(port == 0 ? _listener->bind_to_any_port(host) : port) {
    const bool bound = port == 0 ? _port > 0 : _listener->bind_to_port(host, port);
    if (!bound) throw std::runtime_error(fmt::format("The server cannot listen on {}:{}", host, port));
    _listener->Run();
}

HttpServer::~HttpServer() {
    _listener->Finish();
}

}  // namespace tarvello::server
