/*
 * Checks AES encryption in CBC mode with Base64 text, the making of IVs, and the MD5, hex and XOR
 * helpers, mostly against fixed values. Encrypted texts are also decrypted again, which must drop
 * the padding.
 */
#include "core/net/crypt.h"

#include "tests/support/run.h"

namespace {

// 32 characters, so that its first 16 or 24 can serve as the shorter keys.
constexpr char kKey[] = "0123456789abcdef0123456789abcdef";
constexpr char kIV[] = "Zx81kQ0aLm2NpR7t";

class CryptTest : public Run {};

// Expected values: openssl enc -aes-{128,192,256}-cbc -nopad, with the text padded with zero bytes.
TEST_F(CryptTest, EncryptsAndDecryptsLikeOpenSsl) {
    struct Case {
        std::size_t keySize;
        std::string text, base64;
    };
    // The second text has 32 bytes, exactly two blocks, and gets no padding: 44 Base64 characters.
    // The third has one byte more and needs a third block: 48 bytes, or 64 characters.
    const Case cases[] = {
        {32, R"({"gstory_id":101,"name":"あかり"})",
         "P6SweaD3FCvXmg3uWwjAvv6pFp4p/oJxEkoTj/AnV3wYVJnW2+Ah/5AtxnO/NyZC"},
        {16, R"({"a":"xxxxxxxxxxxxxxxxxxxxxxxx"})", "5jEjgUKK4AkVIWyaNjShcNtNkK47BCyFZwLXiuRN3U4="},
        {24, R"({"a":"xxxxxxxxxxxxxxxxxxxxxxxxx"})",
         "ijD7c2wsiBuFfjaRWOx/XVNNB6JKMAPrpYMFzLkwjIEEzq5s5sZyqsWmE7CZcif2"},
        {32, "", ""},
    };
    for (const auto& [keySize, text, base64] : cases) {
        const std::string_view key = std::string_view(kKey).substr(0, keySize);
        EXPECT_EQ(Crypt::EncryptAESBase64(text, kIV, key), base64);
        EXPECT_EQ(Crypt::DecryptBase64AES(base64, kIV, key), text);
    }
}

TEST_F(CryptTest, RejectsInvalidInput) {
    // One block of 16 bytes, or 24 Base64 characters. Without the first four, 13 bytes are left,
    // which isn't a whole block.
    const std::string good = *Crypt::EncryptAESBase64("text", kIV);
    struct Case {
        const char* name;
        std::string base64, iv, key;
    };
    const Case cases[] = {
        {"no Base64", "%%%%" + good, kIV, kKey},
        {"cut short", good.substr(4), kIV, kKey},
        {"odd length", good.substr(1), kIV, kKey},
        {"short IV", good, "short", kKey},
        {"key of 20 characters", good, kIV, std::string(20, 'k')},
        {"no key", good, kIV, ""},
    };
    for (const Case& test : cases)
        EXPECT_FALSE(Crypt::DecryptBase64AES(test.base64, test.iv, test.key)) << test.name;
}

TEST_F(CryptTest, MakesANewIVEachTime) {
    std::set<char> letters;
    std::set<std::string> all;
    // 200 IVs hold 3200 characters, about 52 for each of the 62 letters and digits, so it's
    // practically impossible that one is missing by chance.
    for (int i = 0; i < 200; ++i) {
        const std::string iv = Crypt::IV();
        EXPECT_EQ(iv.size(), 16u);
        letters.insert(iv.begin(), iv.end());
        all.insert(iv);
    }
    EXPECT_EQ(all.size(), 200u);
    EXPECT_EQ(letters.size(), 62u);
    EXPECT_TRUE(std::all_of(letters.begin(), letters.end(), [](unsigned char c) { return std::isalnum(c); }));
}

TEST_F(CryptTest, Md5HexAndXorFunctionsReturnKnownValues) {
    EXPECT_EQ(Crypt::CalcMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    // The seventh digit has no partner and is dropped. The explicit length is needed because the
    // first byte is zero.
    EXPECT_EQ(Crypt::FromHexString("00fF7f1"), std::string("\0\xff\x7f", 3));
    Crypt::DefaltAesKey = "abc";
    // Each byte is XORed with the key in turn: e6 81 8b with "abc" (61 62 63) gives 87 e3 e8.
    // CryptRmq returns the bytes as Base64, but DecryptRmq takes them as hex.
    EXPECT_EQ(Crypt::CryptRmq("恋文"), "h+Poh/Tk");
    EXPECT_EQ(Crypt::DecryptRmq("87e3e887f4e4"), "恋文");
}

}  // namespace
