// Values that one scene stores for another. They are only kept in memory, and deleted at the title screen.
#pragma once

#include <any>

#include "core/storage/session_data_key.h"
#include "platform/run_state.h"

namespace SessionData {

namespace Detail {
inline RunState<std::map<const void*, std::any>> dataMap;

// Excludes conversions between numbers, flags and enums.
template <class Value, class T>
concept FitsInto = std::same_as<Value, T> ||(std::is_class_v<T>&& std::convertible_to<Value, T>);
}  // namespace Detail

template <class T, Detail::FitsInto<T> Value>
void Set(SessionKey<T> key, Value value) {
    (*Detail::dataMap)[key.Id()] = T(std::move(value));
}

template <class T>
T Get(SessionKey<T> key, std::type_identity_t<T> otherwise = {}) {
    const auto found = Detail::dataMap->find(key.Id());
    return found == Detail::dataMap->end() ? std::move(otherwise) : std::any_cast<const T&>(found->second);
}

// Returns a reference to the value, which is created if there is none.
template <class T>
T& Edit(SessionKey<T> key) {
    return std::any_cast<T&>(Detail::dataMap->try_emplace(key.Id(), T()).first->second);
}

template <class... T>
void Delete(SessionKey<T>... keys) {
    (Detail::dataMap->erase(keys.Id()), ...);
}

template <class T>
T Take(SessionKey<T> key, std::type_identity_t<T> otherwise = {}) {
    T value = Get(key, std::move(otherwise));
    Delete(key);
    return value;
}

inline void DeleteAll() { Detail::dataMap->clear(); }

}  // namespace SessionData
