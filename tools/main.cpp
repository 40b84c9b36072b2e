/*
 * Makes the content of one folder into another with a cache beside it, and returns 2 for wrong
 * arguments or 1 for an error.
 */
#include <fmt/format.h>

#include "pipeline/ContentMenu.h"

int main(int count, char** arguments) {
    using namespace tarvello::tools;
    if (count != 4) {
        fmt::print(stderr, "Usage: tarvello-content CONTENT_FOLDER DATA_FOLDER CACHE_FOLDER\n");
        return 2;
    }
    try {
        // On Linux this path is the running program itself, so its hash follows the program.
        Kitchen kitchen(arguments[2], arguments[3], HashOf(ReadFile("/proc/self/exe")));
        if (const int made = kitchen.Serve(ContentMenu(arguments[1]))) fmt::print("Content: {} made\n", made);
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "error: {}\n", error.what());
        return 1;
    }
}
