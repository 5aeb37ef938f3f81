// The reader's account on this device: texts under the names of TcPermanentData::KEY, with a checksum. It is
// valid only as a whole.
#pragma once

#include "core/json/json.h"
#include "core/storage/tc_permanent_data.h"

namespace Identity {

using Tacet::TcPermanentData::KEY;

inline constexpr std::array kParts{KEY::UID, KEY::INSTALL_TOKEN, KEY::PRIVATE_CODE, KEY::AES_KEY};
inline constexpr char kSum[] = "IDENTITY_SUM";

std::string ChecksumOf(const Json::Object& members);
// Whether all that the server needs is there, the key is well-formed and the checksum right. Earlier versions
// of the app have left none. Other members don't matter.
bool IsWhole(const Json::Object& members);

// What the server sends of it with a registration or a transfer. Nothing unless that is whole, and
// the user id can be one.
std::optional<Json::Object> Read(const Json::Tree& data);

// Whether the device can keep one: a full disk, or one that can't be written, would lose it.
bool CanBeKept();

}  // namespace Identity
