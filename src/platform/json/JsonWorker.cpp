/*
 * Parses texts one after another on a single background thread, started by the first use. A job is
 * shared by the queue and the PendingJson, so it outlives whichever lets go first. The mutex
 * guards only the queue; the result is handed over through the job's Done flag.
 */
#include "platform/json/JsonWorker.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace tarvello {

struct PendingJson::Job {
    void Run() {
        try {
            Tree = Json::Parse(Text);
        } catch (...) {
            // An exception that left the thread would end the program, so it is kept for Get to
            // throw to the caller.
            Error = std::current_exception();
        }
        // Must come after Tree and Error are written: a reader that sees Done as true may then
        // read both without a lock.
        Done = true;
        Done.notify_all();
    }

    std::string Text;
    Json Tree;
    std::exception_ptr Error;
    std::atomic<bool> Done = false;
};

bool PendingJson::IsDone() const {
    return _job->Done;
}

const std::string& PendingJson::Text() const {
    return _job->Text;
}

const Json& PendingJson::Get() const {
    _job->Done.wait(false);
    if (_job->Error) std::rethrow_exception(_job->Error);
    return _job->Tree;
}

class JsonWorker::Thread {
public:
    static Thread& Instance() {
        static Thread thread;
        return thread;
    }

    void Push(std::shared_ptr<PendingJson::Job> job) {
        const std::lock_guard lock{_mutex};
        _jobs.push_back(std::move(job));
        _changed.notify_all();
    }

    void Drain() {
        std::unique_lock lock{_mutex};
        _changed.wait(lock, [this] { return _jobs.empty(); });
    }

private:
    void Work(std::stop_token stop) {
        std::unique_lock lock{_mutex};
        // After a stop request this still returns true while jobs remain, so the queue is emptied
        // before the thread ends.
        while (_changed.wait(lock, stop, [this] { return !_jobs.empty(); })) {
            PendingJson::Job& job = *_jobs.front();
            // Parsing runs unlocked so that Push need not wait for it. Adding to the back of a
            // deque leaves the reference to its front valid.
            lock.unlock();
            job.Run();
            lock.lock();
            _jobs.pop_front();
            _changed.notify_all();
        }
    }

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::deque<std::shared_ptr<PendingJson::Job>> _jobs;  // The one being parsed stays in front until it is done.
    // Declared last, so that the thread starts after the members it uses exist, and is joined
    // before they are destroyed.
    std::jthread _thread{[this](std::stop_token stop) { Work(stop); }};
};

PendingJson JsonWorker::Parse(std::string text) {
    PendingJson pending;
    pending._job = std::make_shared<PendingJson::Job>();
    pending._job->Text = std::move(text);
    Thread::Instance().Push(pending._job);
    return pending;
}

void JsonWorker::Drain() {
    Thread::Instance().Drain();
}

}  // namespace tarvello
