// Describes the device and the app's stored data for the developer tools. Credentials are masked.
#pragma once

namespace DebugInfo {

std::string UserId();
std::string Mask(std::string_view credential);  // empty if there is no credential
std::string Identity();                         // the reader's identity on the server
std::string Device();
std::string Session();
std::string Prefs();

}  // namespace DebugInfo
