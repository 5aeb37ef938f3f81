// Describes the device and the app's stored data for the developer tools. Credentials are masked.
#pragma once

namespace DebugInfo {

std::string UserId();
std::string Mask(std::string_view credential);  // asterisks, or "" if there is no credential
std::string Identity();
std::string Device();   // facts about the device, the reader and the app
std::string Session();  // values that are kept until the app ends
std::string Prefs();

}  // namespace DebugInfo
