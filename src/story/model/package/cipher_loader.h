// Encrypts and decrypts packages. An encrypted package has a header of its own and a random nonce.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

class CipherLoader {
public:
    static constexpr std::string_view HEADER = "QS4C";  // the first letters of an encrypted package
    static constexpr std::size_t KEY_LENGTH = 8;        // bytes of the nonce

    // `seed` is the secret for encrypting packages.
    explicit CipherLoader(std::string seed) : seed_(std::move(seed)) {}

    // Decrypts a package. If the data is cut short, so is the result.
    Result<std::string> Decode(std::string_view bytes) const;
    Result<std::string> Encode(std::string_view package) const;  // encrypts a package

private:
    // Returns the bytes that encrypt a package with this nonce.
    Result<std::string> GenerateHash(std::string_view nonce) const;

    std::string seed_;  // the secret
};

}  // namespace ScriptEngine
