// Encrypts calls and preferences: AES in CBC mode, padded with zero bytes. The key's length selects the key
// size: 16, 24 or 32 bytes. Can be used on any thread if a key is given.
#pragma once

#include "core/settings.h"

namespace Crypt {

// AES key for preferences, and for users who have no key of their own yet. The server has the same key.
inline Setting<std::string> DefaltAesKey{"DefaltAesKey", "e065d14954abf2ccabd25360ad1a7352"};

std::string IV();  // a new initialisation vector: 16 random letters and digits

// These return nothing if the key, the IV or the text is invalid.
std::optional<std::string> EnCrypt(std::string_view plain, std::string_view iv, std::string_view key);
std::optional<std::string> Decrypt(std::string_view cipher, std::string_view iv, std::string_view key);

// Encrypt text to Base64, and decrypt it again. NULs at the end of the text are lost.
std::optional<std::string> EncryptAESBase64(std::string_view text, std::string_view iv,
                                            std::string_view key = DefaltAesKey.Get());
std::optional<std::string> DecryptBase64AES(std::string_view base64, std::string_view iv,
                                            std::string_view key = DefaltAesKey.Get());

std::string CalcMD5(std::string_view bytes);  // lower-case hexadecimal digits
std::string CalcSHA1(std::string_view bytes);
std::string FromHexString(std::string_view hex);  // ignores an odd last digit

std::string CryptRmq(std::string_view text);   // XOR with the default key; returns Base64
std::string DecryptRmq(std::string_view hex);  // XOR with the default key; takes hexadecimal digits

}  // namespace Crypt
