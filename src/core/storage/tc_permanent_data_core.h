// The entries behind TcPermanentData, each under its full key.
#pragma once

#include "core/json/json.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"

namespace Tacet::Core::TcPermanentDataCore {

using KEY = TcPermanentData::KEY;

// Preferences::Read, which may bring other values.
[[nodiscard]] bool Read();

std::string GetData(std::string_view fullKey);
std::string GetData(KEY key);
void SetData(std::string_view fullKey, std::string_view value);
void SetData(KEY key, std::string_view value);
bool HasKey(std::string_view fullKey);

// The reader's identity, with its sum. What is set together is found together, or as damaged: after a crash
// on the way, too.
Json::Object GetIdentity();
void SetIdentity(const Json::Object& parts);  // the others stay

// The keys of everything that is stored, the reader's identity apart, in order of first storing.
std::vector<std::string> Index();

void Delete(std::string_view fullKey);
void DeleteAll();

// Another identity, or none, takes the place of all that is stored, in one write with some plain preferences.
// False where that can't be written: nothing has changed then.
[[nodiscard]] bool Exchange(const Json::Object& identity, Preferences::Texts beside = {});

}  // namespace Tacet::Core::TcPermanentDataCore
