// What the app tells its server about the device.
#pragma once

namespace DeviceInfo {

std::string Country();            // "JP"
std::string Language();           // "ja"
std::string DeviceTime();         // "2024-05-01 09:30:00"
int ConnectType();                // 0 none, 1 Wi-Fi or cable, 2 mobile
bool PushNotificationSettings();  // whether the device shows the app's notices
std::string Idfv();               // a vendor's id; this platform has none

// The size of all files in a folder, below it too: "999Byte", "2KB".
std::string GetDeviceSaveMaterialSize(const std::filesystem::path& folder);

}  // namespace DeviceInfo
