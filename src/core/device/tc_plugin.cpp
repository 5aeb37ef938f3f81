/*
 * Passes questions and commands about the device to the platform's services. Texts such as the
 * model or the language go through Once() and stay in a shared cache, while the time, the network
 * and the free space are asked for at each call.
 */
#include "core/device/tc_plugin.h"

#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "platform/device/date_time.h"
#include "platform/device/device_facts.h"
#include "platform/device/link_service.h"
#include "platform/device/notifications.h"
#include "platform/device/screen_light.h"
#include "platform/files/data_folder.h"

namespace Tacet::TcPlugin {

namespace {

// Each cached getter needs its own key: two getters with the same key would both return whichever
// answer came first.
enum class CACHE_KEY {
    Model,
    OsVersion,
    NetworkCarrier,
    TimeZone,
    LanguageCode,
    CountryCode,
    OldVID,
    QdaqVID
};

RunState<std::map<CACHE_KEY, std::string>> cache;
RunState<bool> isLit;

// The type of `ask` selects the service: `&LinkService::DeviceId` asks Service<LinkService>().
template <class T>
std::string Once(CACHE_KEY key, std::string (T::*ask)() const) {
    // A new key starts with an empty text, which counts as not yet known. Once a text is stored, a
    // change on the device, such as another language, isn't noticed.
    std::string& answer = (*cache)[key];
    if (answer.empty()) answer = (Service<T>().*ask)();
    return answer;
}

}  // namespace

std::string GetPersistentDataPath() { return DataFolder::Path().string(); }
std::int64_t GetFreeSpace(const std::filesystem::path& folder) {
    return Service<DeviceFacts>().FreeSpace(folder);
}

std::string GetAppliVersion() { return CairnConfig::BUNDLE_VERSION; }
int GetPlatformID() { return TcAppConfig::PLATFORM_ID; }
std::string GetDeviceTime() { return Dates::Text(Dates::Now()); }
// The enum's numbers are passed on as they are, so their values matter to callers.
int GetConnectionType() { return static_cast<int>(Service<DeviceFacts>().Network()); }

std::string GetModel() { return Once(CACHE_KEY::Model, &DeviceFacts::Model); }
std::string GetOSVersion() { return Once(CACHE_KEY::OsVersion, &DeviceFacts::OsVersion); }
std::string GetNetworkCarrier() { return Once(CACHE_KEY::NetworkCarrier, &DeviceFacts::Carrier); }
std::string GetTimeZone() { return Once(CACHE_KEY::TimeZone, &DeviceFacts::TimeZone); }
std::string GetDeviceLanguage() { return Once(CACHE_KEY::LanguageCode, &DeviceFacts::Language); }
std::string GetDeviceCountry() { return Once(CACHE_KEY::CountryCode, &DeviceFacts::Country); }
std::string GetQdaqVID() { return Once(CACHE_KEY::QdaqVID, &LinkService::DeviceId); }
std::string GetOldVID() { return Once(CACHE_KEY::OldVID, &LinkService::TerminalKey); }

void ReserveLocalPush(const std::string& message, int time, int tag, const std::string& tickerMessages,
                      const std::string& title) {
    CancelLocalPush(tag);
    Service<Notifications>().Schedule(
        {.tag = tag, .delay = time, .title = title, .message = message, .ticker = tickerMessages});
}

void CancelLocalPush(int tag) { Service<Notifications>().Cancel(tag); }

void SetLightingUp(bool isLightingUp) {
    // Calls the service only when the state changes. Requests aren't counted: after two calls with
    // true, a single false lets the screen turn off again.
    if (std::exchange(*isLit, isLightingUp) != isLightingUp) Service<ScreenLight>().KeepOn(isLightingUp);
}

}  // namespace Tacet::TcPlugin
