// What the tools show of the device and of what the app keeps. Credentials are masked.
#pragma once

namespace DebugInfo {

std::string UserId();
std::string Mask(std::string_view credential);  // empty for an empty one
std::string Identity();                         // who the reader is for the server
std::string Device();
std::string Session();
std::string Prefs();

}  // namespace DebugInfo
