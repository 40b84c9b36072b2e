/*
 * Makes the recipes of a menu and copies their results into the data folder. Results lie in the
 * cache under their recipe's key, so a file's existence there means that the work is done. Serve
 * sorts the recipes into rounds, makes what is missing, delivers, and only then clears the cache.
 * An exception while making ends it before the data folder is touched. The rounds point into the
 * menu, which must outlive them.
 */
#include "pipeline/Kitchen.h"

#include <atomic>
#include <future>
#include <set>
#include <thread>

#include "base/Script.h"

namespace tarvello::tools {
namespace {

namespace fs = std::filesystem;

void OnAllCores(const std::vector<const Recipe*>& recipes, const std::function<void(const Recipe&)>& work) {
    std::atomic<size_t> next = 0;
    // The number of cores may be reported as 0, but at least one worker is needed.
    std::vector<std::future<void>> workers(std::max(1u, std::thread::hardware_concurrency()));
    for (auto& worker : workers) {
        worker = std::async(std::launch::async, [&] {
            // The shared counter gives each index to exactly one worker.
            for (size_t index; (index = next++) < recipes.size();) work(*recipes[index]);
        });
    }
    // Waits for each worker and passes on an exception from its work.
    for (auto& worker : workers) worker.get();
}

}  // namespace

Kitchen::Kitchen(Path data, Path cache, std::string toolKey)
    : _data(std::move(data)),
      _ledger(cache / "delivered.txt"),
      _allResults(cache / "results"),
      _results(_allResults / toolKey) {}

int Kitchen::Serve(const Recipes& menu) {
    Rounds rounds;
    for (const auto& [path, recipe] : menu) Plan(recipe, rounds);
    const int made = MakeMissing(rounds);
    Deliver(menu);
    ForgetUnused(rounds);
    return made;
}

size_t Kitchen::Plan(const Recipe& recipe, Rounds& rounds) {
    size_t round = 0;
    // One round after the latest ingredient: a picture without ingredients is in round 0, a sheet
    // of pictures in 1, a bundle of that sheet in 2.
    for (const auto& [name, ingredient] : *recipe.Ingredients) round = std::max(round, Plan(ingredient, rounds) + 1);
    if (rounds.size() <= round) rounds.resize(round + 1);
    // Recipes with equal keys fall together here and are made once.
    rounds[round].emplace(recipe.Key, &recipe);
    return round;
}

int Kitchen::MakeMissing(const Rounds& rounds) const {
    int made = 0;
    for (const auto& round : rounds) {
        std::vector<const Recipe*> missing;
        for (const auto& [key, recipe] : round) {
            if (!fs::exists(ResultOf(*recipe))) missing.push_back(recipe);
        }
        // Returns only when the whole round is written, so the next can read its ingredients from
        // the cache.
        OnAllCores(missing, [this](const Recipe& recipe) {
            Results ingredients;
            for (const auto& [name, ingredient] : *recipe.Ingredients)
                ingredients[name] = ReadFile(ResultOf(ingredient));
            WriteFile(ResultOf(recipe), recipe.Make(ingredients));
        });
        made += std::ssize(missing);
    }
    return made;
}

void Kitchen::Deliver(const Recipes& menu) const {
    // A line of the ledger is a delivered file and, after a tab, the result that it is a copy of.
    std::set<std::string> delivered;
    for (const std::string& line : Split(fs::exists(_ledger) ? ReadFile(_ledger) : "", '\n')) {
        const std::string path = Split(line, '\t')[0];
        // The ledger ends with a line break, which can leave an empty last line; without the check
        // that would name the data folder itself.
        if (!path.empty() && !menu.contains(path)) fs::remove(_data / path);
        delivered.insert(line);
    }

    std::string ledger;
    for (const auto& [path, recipe] : menu) {
        // Holds the tool key as well as the recipe's, so a change in either delivers the file
        // again.
        const std::string line = path + '\t' + ResultOf(recipe).lexically_relative(_allResults).string();
        if (!delivered.contains(line) || !fs::exists(_data / path)) WriteFile(_data / path, ReadFile(ResultOf(recipe)));
        ledger += line + '\n';
    }
    WriteFile(_ledger, ledger);
}

void Kitchen::ForgetUnused(const Rounds& rounds) const {
    std::set<Path> used;
    for (const auto& round : rounds) {
        for (const auto& [key, recipe] : round) used.insert(ResultOf(*recipe));
    }
    for (const Path& result : FilesBelow(_allResults)) {
        // Compares whole paths, so results made under another tool key go too, along with their
        // emptied folder.
        if (used.contains(result)) continue;
        fs::remove(result);
        if (fs::is_empty(result.parent_path())) fs::remove(result.parent_path());
    }
}

}  // namespace tarvello::tools
