#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <set>

#include "server/base/Json.h"

namespace tarvello::server {

/// A balance file that is damaged or contradicts itself. The text names the file and the entry.
struct BalanceError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// The words that a value may be, with what each stands for.
template <class T>
using Words = std::vector<std::pair<std::string, T>>;

/// A value in a balance file that knows where it stands, so that every complaint can say so.
class Entry {
public:
    static Entry Open(const std::filesystem::path& file);

    Entry operator[](std::string_view key) const;
    std::optional<Entry> Find(std::string_view key) const;
    std::vector<Entry> Items() const;
    std::vector<std::pair<std::string, Entry>> Members() const;

    bool IsText() const { return _value->IsText(); }
    std::string Text() const;
    /// No number of the balance is negative.
    int Int(int least = 0) const;
    double Number() const;
    /// A list of exactly `count` whole numbers.
    std::vector<int> Ints(std::size_t count) const;
    /// The value as it stands, whatever keys it holds.
    const Json& Whole() const;

    int IntOr(std::string_view key, int fallback) const;
    double NumberOr(std::string_view key, double fallback) const;

    template <class T>
    T Choose(const Words<T>& words) const {
        return Meaning(words, Text());
    }

    template <class T>
    T Meaning(const Words<T>& words, const std::string& text) const {
        for (const auto& [word, meaning] : words) {
            if (word == text) return meaning;
        }
        Fail("\"" + text + "\" is unknown");
    }

    void Require(bool condition, std::string_view complaint) const;
    [[noreturn]] void Fail(std::string_view complaint) const;
    /// Fails on a key that nobody has read: it is misspelt, or means nothing where it stands.
    void RejectUnreadKeys() const;

private:
    struct File {
        Json Root;
        std::set<const Json*> Read;
        std::set<const Json*> ReadWhole;
    };

    Entry(std::shared_ptr<File> file, const Json& value, std::string place);
    Entry Child(const Json& value, std::string_view name) const;
    template <class Read>
    decltype(auto) As(Read read) const;

    std::shared_ptr<File> _file;
    const Json* _value;
    std::string _place;
};

}  // namespace tarvello::server
