// What scenes and popups hand to each other during one run of the app. Nothing of it is kept on the device.
#pragma once

#include <any>

#include "core/storage/session_data_key.h"
#include "platform/run_state.h"

namespace SessionData {

namespace Detail {
inline RunState<std::map<SessionDataKey, std::any>> dataMap;
void ReportOtherType(SessionDataKey key);
}  // namespace Detail

// Replaces what the key held, whatever its type. Text of any kind is kept as std::string.
template <class T>
void Set(SessionDataKey key, T value) {
    if constexpr (std::is_convertible_v<T, std::string_view>)
        (*Detail::dataMap)[key] = std::string(std::string_view(value));
    else
        (*Detail::dataMap)[key] = std::move(value);
}

// The value, when one of exactly this type is there.
template <class T>
T Get(SessionDataKey key, T otherwise = {}) {
    const auto found = Detail::dataMap->find(key);
    if (found == Detail::dataMap->end()) return otherwise;
    if (const T* value = std::any_cast<T>(&found->second)) return *value;
    Detail::ReportOtherType(key);
    return otherwise;
}

void Delete(SessionDataKey key);
void DeleteAll();

// Before a new story begins.
void ScenarioSessionDataClear();

}  // namespace SessionData
