/*
 * Hides a package behind a repeating XOR filter, the SHA-1 digest of the seed followed by the
 * nonce. The result holds HEADER, the nonce, the length of the data and the data itself. Decode
 * takes the nonce from there to compute the same filter, and since XOR undoes itself, both
 * directions use filterXor.
 */
#include "story/model/package/cipher_loader.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "story/model/package/little_endian.h"

namespace ScriptEngine {
namespace {

void filterXor(std::string& data, std::string_view filter) {
    // The filter mustn't be empty because of the modulo. A SHA-1 digest has 20 bytes, so byte 20
    // of the data meets filter byte 0 again.
    for (std::size_t index = 0; index < data.size(); ++index) data[index] ^= filter[index % filter.size()];
}

}  // namespace

Result<std::string> CipherLoader::GenerateHash(std::string_view nonce) const {
    if (seed_.empty()) return Failure("No seed is set for encrypted packages", "");
    const std::string text = seed_ + std::string(nonce);
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    unsigned size = 0;
    if (EVP_Digest(text.data(), text.size(), digest.data(), &size, EVP_sha1(), nullptr) != 1) {
        return Failure("SHA-1 isn't available", "");
    }
    return std::string(digest.begin(), digest.begin() + size);
}

Result<std::string> CipherLoader::Decode(std::string_view bytes) const {
    constexpr std::size_t LENGTH_PLACE = HEADER.size() + KEY_LENGTH;
    constexpr std::size_t DATA_PLACE = LENGTH_PLACE + LENGTH_SIZE;
    if (!bytes.starts_with(HEADER)) return Failure("This isn't an encrypted package", "byte 0");
    // The length is at byte 4 + 8 = 12. `substr` throws if it starts past the end, so shorter
    // input is clamped to an empty view, which ParseLength rejects.
    const auto length = ParseLength(bytes.substr(std::min(bytes.size(), LENGTH_PLACE)));
    if (!length)
        return Failure("The encrypted package has no valid length", fmt::format("byte {}", LENGTH_PLACE));
    const auto filter = GenerateHash(bytes.substr(HEADER.size(), KEY_LENGTH));
    if (!filter) return filter.error();
    std::string package(bytes.substr(DATA_PLACE, *length));
    filterXor(package, *filter);
    return package;
}

Result<std::string> CipherLoader::Encode(std::string_view package) const {
    if (package.size() > LARGEST_LENGTH) return Failure("The package is too large to be encrypted", "");
    std::array<unsigned char, KEY_LENGTH> random{};
    // A new nonce gives the next package another filter under the same seed.
    if (RAND_bytes(random.data(), random.size()) != 1) return Failure("No random numbers are available", "");
    const std::string nonce(random.begin(), random.end());
    const auto filter = GenerateHash(nonce);
    if (!filter) return filter.error();
    std::string data(package);
    filterXor(data, *filter);
    return std::string(HEADER) + nonce + FormatLength(data.size()) + data;
}

}  // namespace ScriptEngine
