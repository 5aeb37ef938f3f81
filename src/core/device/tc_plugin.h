// The device, as the rest of the app sees it. Main thread only.
#pragma once

namespace Tacet::TcPlugin {

std::string GetPersistentDataPath();  // the folder of the app's files, without a slash at the end
std::int64_t GetFreeSpace(const std::filesystem::path& folder);  // bytes

std::string GetAppliVersion();
int GetPlatformID();
std::string GetDeviceTime();  // "2024-05-01 09:30:00"
int GetConnectionType();      // 0 none, 1 Wi-Fi or cable, 2 mobile

// Asked once per run, or until there is an answer.
std::string GetModel();
std::string GetOSVersion();
std::string GetNetworkCarrier();
std::string GetTimeZone();
std::string GetDeviceLanguage();
std::string GetDeviceCountry();
std::string GetQdaqVID();  // the ids of this device at the link service
std::string GetOldVID();

// A notice of the device's own, after `time` seconds. It takes the place of one with the same tag.
void ReserveLocalPush(const std::string& message, int time, int tag, const std::string& tickerMessages = {},
                      const std::string& title = {});
void CancelLocalPush(int tag);

void SetLightingUp(bool isLightingUp);  // whether the screen stays lit

}  // namespace Tacet::TcPlugin
