#include "server/http/HttpServer.h"

#include <future>
#include <mutex>
#include <semaphore>
#include <set>
#include <thread>
#include <utility>

#include <fmt/format.h>
#include <httplib.h>
#include <poll.h>

namespace tarvello::server {

using namespace std::chrono_literals;

namespace {

using Clock = std::chrono::steady_clock;

constexpr std::size_t LargestHead = 16 << 10;
constexpr std::size_t LargestBody = 1 << 20;
constexpr int LargestPart = 64 << 10;
constexpr int MostConnections = 256;

/// One client's socket. The library's own stream bounds neither the time nor the length of a request, and cannot be
/// woken while it waits for the next one.
class Connection final : public httplib::Stream {
public:
    Connection(socket_t socket, std::chrono::milliseconds patience) : _socket(socket), _patience(patience) {
        const int on = 1;
        const timeval limit{.tv_sec = patience / 1s, .tv_usec = patience % 1s / 1us};
        setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &limit, sizeof limit);
        // A part has to wait until a good deal of the buffer is free, and that may grow to megabytes.
        setsockopt(socket, SOL_SOCKET, SO_SNDBUF, &LargestPart, sizeof LargestPart);
    }

    /// Returns false when none comes in time, or when the rest of the one before would be taken for it.
    bool AwaitRequest() {
        if (!std::exchange(_isWhole, false)) return false;
        _allowance = LargestHead;
        _deadline = Clock::now() + _patience;
        if (_unread.empty() && !Receive()) return false;
        _deadline = Clock::now() + _patience;
        return true;
    }

    void ExpectBody() { _allowance += LargestBody; }
    /// Tells that the request was read to its end.
    void SetWhole() { _isWhole = true; }

    ssize_t read(char* into, size_t size) override {
        if (_allowance == 0 || (_unread.empty() && !Receive())) return -1;
        const std::size_t count = _unread.copy(into, std::min(size, _allowance));
        _unread.remove_prefix(count);
        _allowance -= count;
        return static_cast<ssize_t>(count);
    }

    /// Each part of a long answer has its time to leave, so that it reaches whoever takes a few kilobytes a second.
    ssize_t write(const char* bytes, size_t size) override {
        const auto part = static_cast<ssize_t>(std::min<size_t>(size, LargestPart));
        return TEMP_FAILURE_RETRY(send(_socket, bytes, part, MSG_NOSIGNAL)) == part ? part : -1;
    }

    bool is_readable() const override { return true; }
    bool is_writable() const override { return true; }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return _socket; }

    void BreakOff() { shutdown(_socket, SHUT_RDWR); }

    void KeepSilent() {
        while (recv(_socket, _buffer.data(), _buffer.size(), 0) > 0) continue;
        shutdown(_socket, SHUT_RDWR);
    }

    /// A client who is still sending would otherwise miss its answer.
    void HangUp() {
        shutdown(_socket, SHUT_WR);
        while (Receive()) continue;
    }

private:
    bool Receive() {
        const auto left = std::chrono::ceil<std::chrono::milliseconds>(_deadline - Clock::now());
        pollfd coming{.fd = _socket, .events = POLLIN};
        if (left <= 0ms || TEMP_FAILURE_RETRY(poll(&coming, 1, static_cast<int>(left.count()))) <= 0) return false;
        const ssize_t received = TEMP_FAILURE_RETRY(recv(_socket, _buffer.data(), _buffer.size(), 0));
        _unread = {_buffer.data(), static_cast<std::size_t>(std::max<ssize_t>(received, 0))};
        return received > 0;
    }

    const socket_t _socket;
    const std::chrono::milliseconds _patience;
    Clock::time_point _deadline;
    std::size_t _allowance = 0;
    bool _isWhole = true;
    std::array<char, 4096> _buffer;
    std::string_view _unread;
};

/// Gives each connection a thread. While there are too many, the next one waits to be accepted.
class Threads final : public httplib::TaskQueue {
public:
    void enqueue(std::function<void()> serve) override {
        _free.acquire();
        std::erase_if(_started, [](const auto& thread) { return thread.wait_for(0s) == std::future_status::ready; });
        _started.push_back(std::async(std::launch::async, [this, serve = std::move(serve)] {
            serve();
            _free.release();
        }));
    }

    void shutdown() override { _started.clear(); }

private:
    std::counting_semaphore<MostConnections> _free{MostConnections};
    std::vector<std::future<void>> _started;
};

/// The connection that this thread is serving.
thread_local Connection* served = nullptr;

bool HasBody(const httplib::Request& request) {
    return request.has_header("Content-Length") || request.has_header("Transfer-Encoding");
}

/// One request could ask for a file thousands of times over.
void IgnoreRanges(httplib::Request& request) {
    request.ranges.clear();
}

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
    Listener(const HttpServer::Handler& handler, std::chrono::milliseconds patience) : _patience(patience) {
        new_task_queue = [] { return new Threads; };
        set_payload_max_length(LargestBody);
        // By default a second server could share the port, and take half of the requests.
        set_socket_options([](socket_t socket) {
            const int on = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
        });

        Get(".*", [handler](const httplib::Request& in, httplib::Response& out) {
            if (!HasBody(in)) served->SetWhole();
            Deliver(handler(Translate(in, "")), out);
        });
        // Left to itself, the library refuses a form of more than 8 KiB, which a long road exceeds.
        const HandlerWithContentReader withBody = [handler](const auto& in, auto& out, const auto& reader) {
            if (in.is_multipart_form_data())
                return Deliver(Response::Refused(Status::BadRequest, "A form must be url-encoded"), out);
            std::string body;
            const auto receive = [&](const char* bytes, size_t size) {
                return body.append(bytes, size).size() <= LargestBody;
            };
            served->ExpectBody();
            if (HasBody(in) && !reader(receive)) return;
            served->SetWhole();
            Deliver(handler(Translate(in, body)), out);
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
            Connection connection(socket, _patience);
            served = &connection;
            bool closed = false;
            while (!closed && connection.AwaitRequest()) {
                if (!process_request(connection, false, closed, IgnoreRanges)) break;
            }
            connection.HangUp();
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

    const std::chrono::milliseconds _patience;
    std::thread _thread;
    std::mutex _mutex;
    std::set<socket_t> _open;
    bool _stopping = false;
};

HttpServer::HttpServer(const std::string& host, int port, std::chrono::milliseconds patience, Handler handler)
    : _listener(std::make_unique<Listener>(handler, patience)),
      _port(port == 0 ? _listener->bind_to_any_port(host) : port) {
    const bool bound = port == 0 ? _port > 0 : _listener->bind_to_port(host, port);
    if (!bound) throw std::runtime_error(fmt::format("The server cannot listen on {}:{}", host, port));
    _listener->Run();
}

HttpServer::~HttpServer() {
    _listener->Finish();
}

}  // namespace tarvello::server
