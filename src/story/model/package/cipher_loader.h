// Enciphers packages. The result is a package of its own kind, with a nonce so that no two look alike.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

class CipherLoader {
public:
    static constexpr std::string_view HEADER = "QS4C";
    static constexpr std::size_t KEY_LENGTH = 8;  // of the nonce

    explicit CipherLoader(std::string seed) : seed_(std::move(seed)) {}

    // The package inside; cut short when the data is.
    Result<std::string> Decode(std::string_view bytes) const;
    Result<std::string> Encode(std::string_view package) const;

private:
    Result<std::string> GenerateHash(std::string_view nonce) const;

    std::string seed_;
};

}  // namespace ScriptEngine
