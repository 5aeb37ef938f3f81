// A scrambled form for texts that needn't be secret: the backup file, values in the addresses of web pages.
// Anyone who knows the alphabet can read it.
#pragma once

namespace EncryptUtility {

std::string Encode(std::string_view text);          // differs from call to call
std::string ConstantEncode(std::string_view text);  // always the same
std::optional<std::string> Decode(std::string_view code);

}  // namespace EncryptUtility
