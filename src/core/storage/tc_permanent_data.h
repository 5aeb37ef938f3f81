// Encrypted data that is kept when the app restarts: the reader's identity, and texts by keys of
// PrefsDataKey. Main thread only.
#pragma once

#include <boost/describe.hpp>

namespace Tacet::TcPermanentData {

// The parts of the reader's identity on the server. PRIVATE_CODE: the account's id for a transfer. AES_KEY:
// encrypts the reader's calls. POLICY_VERSION: not used; the terms that the reader has accepted are stored
// under PrefsDataKey::POLICY_VERSION. Only TcPermanentDataCore changes these parts.
enum class KEY { UID, INSTALL_TOKEN, PRIVATE_CODE, AES_KEY, POLICY_VERSION };
BOOST_DESCRIBE_ENUM(KEY, UID, INSTALL_TOKEN, PRIVATE_CODE, AES_KEY, POLICY_VERSION)

inline constexpr std::string_view CONTENT_DATA_PREFIX = "TCPD";

std::string GetData(std::string_view key);  // the stored text; empty if there is none
std::string GetData(KEY key);
void SetData(std::string_view key, std::string_view value);

// Several texts under one key. They must not contain commas.
std::vector<std::string> GetDataArray(std::string_view key);
void SetDataArray(std::string_view key, const std::vector<std::string>& values);

bool HasKey(std::string_view key);
bool HasKey(KEY key);
bool HasKeyAndNullOrEmptyCheck(std::string_view key);  // true if there is a text that isn't empty
bool HasKeyAndNullOrEmptyCheck(KEY key);

void Delete(std::string_view key);
void DeleteAll();  // also the reader's identity

}  // namespace Tacet::TcPermanentData
