// Stores the values of TcPermanentData, each under its full key: CONTENT_DATA_PREFIX and the key.
#pragma once

#include "core/json/json.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"

namespace Tacet::Core::TcPermanentDataCore {

using KEY = TcPermanentData::KEY;

// Reads the file of preferences again, and forgets the cached values. Returns the result of
// Preferences::Read().
[[nodiscard]] bool Read();

std::string GetData(std::string_view fullKey);
std::string GetData(KEY key);
void SetData(std::string_view fullKey, std::string_view value);
void SetData(KEY key, std::string_view value);
bool HasKey(std::string_view fullKey);

// The reader's identity with its checksum. If a crash interrupts SetIdentity, the checksum shows that the
// identity is damaged.
Json::Object GetIdentity();
void SetIdentity(const Json::Object& parts);  // changes only these parts of the identity

// Returns the keys of all stored values except the identity, in the order in which they were first stored.
std::vector<std::string> ContentKeys();

void Delete(std::string_view fullKey);
void DeleteAll();

// Deletes all values of TcPermanentData, and stores this identity, if it isn't empty, and some unencrypted
// preferences. All this is one write: if it fails, this function returns false and nothing has changed.
[[nodiscard]] bool ReplaceAll(const Json::Object& identity, Preferences::Texts preferences = {});

}  // namespace Tacet::Core::TcPermanentDataCore
