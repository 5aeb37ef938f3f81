/*
 * Turns whole strings into AES ciphertext, Base64, hashes or XORed bytes, and back where that is
 * possible. Text to encrypt is filled up with NULs, goes through Run and may then become Base64;
 * decryption takes the reverse path and the Base64 variant cuts the NULs off. Invalid input to AES
 * or Base64 comes back as an empty optional, which the outer functions pass on. The XOR pair
 * doesn't use AES, and reads its key from the setting instead of a parameter.
 */
#include "core/net/crypt.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "platform/parse_number.h"

namespace {

constexpr std::size_t kBlockSize = 16;
constexpr std::string_view kLetters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

enum class Direction { Decrypt, Encrypt };

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

const EVP_CIPHER* CipherFor(std::string_view key) {
    // Counts bytes, so a key of 32 hexadecimal digits is used as it stands and selects AES-256.
    // Other lengths give null, which Run turns into an empty result.
    switch (key.size()) {
        case 16:
            return EVP_aes_128_cbc();
        case 24:
            return EVP_aes_192_cbc();
        case 32:
            return EVP_aes_256_cbc();
    }
    return nullptr;
}

std::optional<std::string> Run(Direction direction, std::string_view text, std::string_view iv,
                               std::string_view key) {
    const EVP_CIPHER* cipher = CipherFor(key);
    // OpenSSL gets the IV as a bare pointer and reads 16 bytes from it, so a shorter one must be
    // stopped here.
    if (!cipher || iv.size() != kBlockSize || text.size() % kBlockSize != 0) return std::nullopt;
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    std::string result(text.size(), '\0');
    int size = 0;
    // With OpenSSL's own padding switched off, whole blocks give output of exactly the input's
    // length. So the buffer needs no spare block, and no final call has to fetch a remainder.
    if (!EVP_CipherInit_ex(context.get(), cipher, nullptr, Bytes(key), Bytes(iv),
                           direction == Direction::Encrypt) ||
        !EVP_CIPHER_CTX_set_padding(context.get(), 0) ||
        !EVP_CipherUpdate(context.get(), Bytes(result), &size, Bytes(text), static_cast<int>(text.size())))
        return std::nullopt;
    return result;
}

std::string ToBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // one byte more, because the library adds a NUL
    text.resize(EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size())));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.size() % 4 != 0) return std::nullopt;
    std::string bytes(text.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size())) < 0) return std::nullopt;
    // The decoder turns each '=' into a zero byte: "QQ==" first gives three bytes, and removing
    // two leaves "A".
    for (int i = 0; i < 2 && text.ends_with('='); ++i) {  // removes the bytes that stand for padding
        text.remove_suffix(1);
        bytes.pop_back();
    }
    return bytes;
}

std::string Digest(const EVP_MD* kind, std::string_view bytes) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    unsigned int size = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest.data(), &size, kind, nullptr);
    std::string hex;
    // Two digits per byte keep leading zeros: 10 becomes "0a", so an MD5 always has 32 digits.
    for (unsigned int i = 0; i < size; ++i) hex += fmt::format("{:02x}", digest[i]);
    return hex;
}

std::string CombineWithKey(std::string text) {
    const std::string& key = Crypt::DefaltAesKey;
    // The key repeats along the text, and a second pass restores it. An empty key leaves the text
    // unchanged and avoids a division by zero.
    for (std::size_t i = 0; i < text.size() && !key.empty(); ++i) text[i] ^= key[i % key.size()];
    return text;
}

}  // namespace

namespace Crypt {

std::string IV() {
    std::string text;
    while (text.size() < kBlockSize) {
        unsigned char byte = 0;
        if (RAND_bytes(&byte, 1) != 1) throw std::runtime_error("no random numbers");
        // Accepts bytes below 248, which is 4 * 62. The remaining eight values would make the
        // first eight characters more likely.
        if (byte < 256 / kLetters.size() * kLetters.size()) text += kLetters[byte % kLetters.size()];
    }
    return text;
}

std::optional<std::string> EnCrypt(std::string_view plain, std::string_view iv, std::string_view key) {
    std::string padded(plain);
    // Rounds up to whole blocks: 17 bytes become 32, while 16 and 0 stay as they are.
    padded.resize((plain.size() + kBlockSize - 1) / kBlockSize * kBlockSize);
    return Run(Direction::Encrypt, padded, iv, key);
}

std::optional<std::string> Decrypt(std::string_view cipher, std::string_view iv, std::string_view key) {
    return Run(Direction::Decrypt, cipher, iv, key);
}

std::optional<std::string> EncryptAESBase64(std::string_view text, std::string_view iv,
                                            std::string_view key) {
    const auto cipher = EnCrypt(text, iv, key);
    return cipher ? std::optional(ToBase64(*cipher)) : std::nullopt;
}

std::optional<std::string> DecryptBase64AES(std::string_view base64, std::string_view iv,
                                            std::string_view key) {
    const auto cipher = FromBase64(base64);
    auto text = cipher ? Decrypt(*cipher, iv, key) : std::nullopt;
    // If the text is all NULs, the search returns npos, and adding 1 wraps to 0, so everything is
    // erased.
    if (text) text->erase(text->find_last_not_of('\0') + 1);
    return text;
}

std::string CalcMD5(std::string_view bytes) { return Digest(EVP_md5(), bytes); }
std::string CalcSHA1(std::string_view bytes) { return Digest(EVP_sha1(), bytes); }

std::string FromHexString(std::string_view hex) {
    std::string bytes;
    for (; hex.size() >= 2; hex.remove_prefix(2)) {
        // A pair that can't be parsed becomes a zero byte, so later bytes keep their places.
        bytes += static_cast<char>(ParseNumber<unsigned char>(hex.substr(0, 2), 16).value_or(0));
    }
    return bytes;
}

std::string CryptRmq(std::string_view text) { return ToBase64(CombineWithKey(std::string(text))); }
std::string DecryptRmq(std::string_view hex) { return CombineWithKey(FromHexString(hex)); }

}  // namespace Crypt
