// Where an address to send something to waits, once a page of ours has taken it; and its names for the
// server.
#pragma once

#include "core/storage/session_data_key.h"

namespace AddressFields {

inline constexpr std::pair<const char*, SessionKey<std::string>> kTexts[] = {
    {"last_name", SessionDataKey::LAST_NAME},       {"first_name", SessionDataKey::FIRST_NAME},
    {"zipcode", SessionDataKey::ZIPCODE},           {"address1", SessionDataKey::ADDRESS1},
    {"address2", SessionDataKey::ADDRESS2},         {"address3", SessionDataKey::ADDRESS3},
    {"phone_number", SessionDataKey::PHONE_NUMBER}, {"email", SessionDataKey::EMAIL}};

}  // namespace AddressFields
