/*
 * Answers questions about the device, mostly by passing them on to TcPlugin, and writes a folder's
 * size as text.
 */
#include "core/device/device_info.h"

#include "core/device/tc_plugin.h"
#include "core/storage/file_utility.h"
#include "core/storage/string_utility.h"
#include "platform/device/notifications.h"

namespace DeviceInfo {

std::string Country() { return Tacet::TcPlugin::GetDeviceCountry(); }
std::string Language() { return Tacet::TcPlugin::GetDeviceLanguage(); }
std::string DeviceTime() { return Tacet::TcPlugin::GetDeviceTime(); }
int ConnectType() { return Tacet::TcPlugin::GetConnectionType(); }
std::string Idfv() { return {}; }

// The versions are compared as integers, because as text "10" would come before "8.0".
bool PushNotificationSettings() {
    using StringUtility::ToIntSeparateVersion;
    // Before Android 8, notifications are always allowed.
    if (ToIntSeparateVersion(Tacet::TcPlugin::GetOSVersion()) < ToIntSeparateVersion("8.0")) return true;
    return Service<Notifications>().AreAllowed();
}

std::string GetDeviceSaveMaterialSize(const std::filesystem::path& folder) {
    const std::int64_t bytes = FileUtility::GetDirectorySize(folder);
    // The units are decimal, and KB is the largest: 999 gives "999Byte", 1600 gives "2KB" and
    // 1000000 gives "1000KB".
    if (bytes < 1000) return fmt::format("{}Byte", bytes);
    return fmt::format("{:.0f}KB", static_cast<double>(bytes) / 1000);
}

}  // namespace DeviceInfo
