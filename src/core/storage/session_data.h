// What scenes and popups hand to each other during one run of the app. Nothing of it is kept on the device.
#pragma once

#include <any>

#include "core/storage/session_data_key.h"
#include "platform/run_state.h"

class SessionData {
public:
    // Replaces what the key held, whatever its type. Text of any kind is kept as std::string.
    template <class T>
    static void Set(SessionDataKey key, T value) {
        if constexpr (std::is_convertible_v<T, std::string_view>)
            (*dataMap)[key] = std::string(std::string_view(value));
        else
            (*dataMap)[key] = std::move(value);
    }

    // The value, when one of exactly this type is there.
    template <class T>
    static T Get(SessionDataKey key, T otherwise = {}) {
        const auto found = dataMap->find(key);
        if (found == dataMap->end()) return otherwise;
        if (const T* value = std::any_cast<T>(&found->second)) return *value;
        ReportOtherType(key);
        return otherwise;
    }

    static void Delete(SessionDataKey key) { dataMap->erase(key); }
    static void DeleteAll() { dataMap->clear(); }

    // Before a new story begins.
    static void ScenarioSessionDataClear();

private:
    static void ReportOtherType(SessionDataKey key);

    static inline RunState<std::map<SessionDataKey, std::any>> dataMap;
};
