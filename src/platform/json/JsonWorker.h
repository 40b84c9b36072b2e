#pragma once

#include <memory>
#include <string>

#include "platform/json/Json.h"

namespace tarvello {

/// A text on its way to becoming a tree. The main thread polls it; dropping it is harmless.
class PendingJson {
public:
    bool IsDone() const;
    const std::string& Text() const;

    /// Waits if need be. Throws the `JsonError` of a damaged text.
    const Json& Get() const;

private:
    friend class JsonWorker;
    struct Job;

    std::shared_ptr<Job> _job;
};

/// A thread that turns texts into trees, first in, first out, and touches nothing else.
class JsonWorker {
public:
    static PendingJson Parse(std::string text);

    /// Blocks until every text given so far is done, so that a test's frames do not depend on the machine's speed.
    static void Drain();

private:
    class Thread;
};

}  // namespace tarvello
