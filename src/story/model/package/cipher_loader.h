// Encrypts and decrypts packages. An encrypted package has a header of its own and a random nonce.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

// In spite of its name, this class doesn't read packages: Loader does.
class CipherLoader {
public:
    static constexpr std::string_view HEADER = "QS4C";
    static constexpr std::size_t KEY_LENGTH = 8;  // length of the nonce in bytes

    // `seed` is the secret for encrypting packages.
    explicit CipherLoader(std::string seed) : seed_(std::move(seed)) {}

    // If the data is cut short, so is the result.
    Result<std::string> Decode(std::string_view bytes) const;
    Result<std::string> Encode(std::string_view package) const;

private:
    Result<std::string> GenerateHash(std::string_view nonce) const;

    std::string seed_;
};

}  // namespace ScriptEngine
