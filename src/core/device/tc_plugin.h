// Information about the device, and its functions. Main thread only.
#pragma once

namespace Tacet::TcPlugin {

std::string GetPersistentDataPath();  // the folder of the app's files, without a final slash
std::int64_t GetFreeSpace(const std::filesystem::path& folder);  // free bytes on its disk

std::string GetAppliVersion();  // "15.4"
int GetPlatformID();            // the server's number for this kind of device
std::string GetDeviceTime();    // "2024-05-01 09:30:00"
int GetConnectionType();        // 0 none, 1 Wi-Fi or cable, 2 mobile

// These values are read once per run, and again while they are empty.
std::string GetModel();
std::string GetOSVersion();
std::string GetNetworkCarrier();
std::string GetTimeZone();
std::string GetDeviceLanguage();
std::string GetDeviceCountry();
std::string GetQdaqVID();  // the link service's id of this device
std::string GetOldVID();   // an older id of this device, also from the link service

// Shows a notification after `time` seconds. It replaces one with the same tag.
void ReserveLocalPush(const std::string& message, int time, int tag, const std::string& tickerMessages = {},
                      const std::string& title = {});
void CancelLocalPush(int tag);

void SetLightingUp(bool isLightingUp);  // true: keeps the screen on

}  // namespace Tacet::TcPlugin
