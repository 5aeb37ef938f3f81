// The reader's account on this device: the values of kRequiredKeys, and a checksum that shows damage.
#pragma once

#include "core/json/json.h"
#include "core/storage/tc_permanent_data.h"

namespace Identity {

using Tacet::TcPermanentData::KEY;

// The values that the checksum covers. PRIVATE_CODE may be empty, the others must exist.
inline constexpr std::array kRequiredKeys{KEY::UID, KEY::INSTALL_TOKEN, KEY::PRIVATE_CODE, KEY::AES_KEY};
inline constexpr char kChecksumKey[] = "IDENTITY_SUM";

std::string ChecksumOf(const Json::Object& members);
// True if the identity has all values that the server needs, the encryption key is valid and the checksum is
// correct. The checksum may be missing, because earlier versions of the app stored none. Other members are
// ignored.
bool IsValid(const Json::Object& members);

// Reads the identity from the server's reply to a registration or transfer. Nothing if it is incomplete or
// the user id is invalid.
std::optional<Json::Object> Read(const Json::Tree& data);

// Returns false if the disk is full or read-only.
bool CanBeStored();

}  // namespace Identity
