// Obfuscates the backup file, and values in the addresses of web pages. This is no encryption: anyone who
// knows the table of characters can decode them.
#pragma once

namespace EncryptUtility {

std::string Encode(std::string_view text);                 // the result may differ from call to call
std::string ConstantEncode(std::string_view text);         // the same text gives the same result
std::optional<std::string> Decode(std::string_view code);  // nothing if the code is invalid

}  // namespace EncryptUtility
