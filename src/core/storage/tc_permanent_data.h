// What the app keeps from start to start, encrypted: who the reader is, and texts under keys of PrefsDataKey.
// Main thread only.
#pragma once

#include <boost/describe.hpp>

namespace Tacet::TcPermanentData {

// Who the reader is for the server. TcPermanentDataCore sets these.
enum class KEY { UID, INSTALL_TOKEN, PRIVATE_CODE, AES_KEY, POLICY_VERSION };
BOOST_DESCRIBE_ENUM(KEY, UID, INSTALL_TOKEN, PRIVATE_CODE, AES_KEY, POLICY_VERSION)

inline constexpr std::string_view CONTENT_DATA_PREFIX = "TCPD";  // of each key in the store

std::string GetData(std::string_view key);  // empty where there is none
std::string GetData(KEY key);
void SetData(std::string_view key, std::string_view value);

// Several texts under one key. They must not contain commas.
std::vector<std::string> GetDataArray(std::string_view key);
void SetDataArray(std::string_view key, const std::vector<std::string>& values);

bool HasKey(std::string_view key);
bool HasKey(KEY key);
bool HasKeyAndNullOrEmptyCheck(std::string_view key);  // there, and not empty
bool HasKeyAndNullOrEmptyCheck(KEY key);

void Delete(std::string_view key);
void DeleteAll();  // the reader too

}  // namespace Tacet::TcPermanentData
