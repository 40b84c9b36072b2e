/*
 * Turns a platform into the folder name of its bundles, with editor and player of one system
 * sharing a folder.
 */
#include "client/resources/AssetBundles.h"

#include <stdexcept>

namespace tarvello {

std::string AssetBundles::GetPlatformFolder(RuntimePlatform platform) {
    switch (platform) {
        case RuntimePlatform::OSXEditor:
        case RuntimePlatform::OSXPlayer: return "StandaloneOSX";
        case RuntimePlatform::WindowsPlayer:
        case RuntimePlatform::WindowsEditor: return "Windows";
        case RuntimePlatform::IPhonePlayer: return "iOS";
        case RuntimePlatform::Android: return "Android";
        case RuntimePlatform::LinuxPlayer: return "StandaloneLinux64";
    }
    // Reached only by a value outside the enum, such as 3, since the switch covers each named one.
    throw std::out_of_range("Not valid platfrom type. Current runtime platform: " + EnumName(platform));
}

}  // namespace tarvello
