// Information about the device that the app sends to its server.
#pragma once

namespace DeviceInfo {

std::string Country();            // "JP"
std::string Language();           // "ja"
std::string DeviceTime();         // "2024-05-01 09:30:00"
int ConnectType();                // 0 none, 1 Wi-Fi or cable, 2 mobile
bool PushNotificationSettings();  // whether the reader allows notifications
std::string Idfv();               // the vendor's id of this device, which Linux doesn't have

// Returns the total size of the files in a folder and its subfolders, such as "999Byte" or "2KB".
std::string GetDeviceSaveMaterialSize(const std::filesystem::path& folder);

}  // namespace DeviceInfo
