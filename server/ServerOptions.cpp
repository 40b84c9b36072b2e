/*
 * Finds the data folder through Linux's link to the running executable, and returns the version
 * compiled in as a macro.
 */
#include "server/ServerOptions.h"

namespace tarvello::server {

std::filesystem::path ShippedData() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "data";
}

std::string BuiltVersion() {
    return TARVELLO_VERSION;
}

}  // namespace tarvello::server
