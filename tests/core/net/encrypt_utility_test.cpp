/*
 * Checks a text encoding against fixed codes, both ways where the code is constant, and its
 * tolerance for stray characters. It also decodes the page names in the configured web addresses
 * to show that they use the same encoding.
 */
#include "core/net/encrypt_utility.h"

#include <gtest/gtest.h>

#include "core/net/cairn_config.h"

namespace {

// The expected codes were computed independently of EncryptUtility.
TEST(EncryptUtilityTest, DecodesTextsThatWereEncodedWithAnyKey) {
    // In each code that isn't empty, the second digit is the length of the text in bytes modulo 3:
    // "ab" gives 2, and "恋は続く!" with its 13 bytes gives 1.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""},
        {"a", "01CA"},
        {"ab", "12Dq-"},
        {"abc", "20Cq-h"},
        {"恋は続く", "30GMx833x4G50033xL"},
        {"恋は続く!", "41GMYn33YIG5tt33Y_-A"},
        {"名前", "50GDPRGCVR"},
        {"名前a", "61GDPpGCVpCA"},
        {"{\"UID\":\"u1\"}", "70jz-JisAh_h-Kpi-r"},
        {"0123456789", "81p1XzpagBRhH3Lg"},
        {"恋", "90GMYn"},
    };
    for (const auto& [text, code] : cases) {
        EXPECT_EQ(EncryptUtility::Decode(code), text);
        EXPECT_EQ(EncryptUtility::Decode(EncryptUtility::Encode(text)), text);
    }
    EXPECT_EQ(EncryptUtility::ConstantEncode("a"), "71CA");
    EXPECT_EQ(EncryptUtility::ConstantEncode("恋"), "103Nx8");
    EXPECT_EQ(EncryptUtility::ConstantEncode(""), "");
}

TEST(EncryptUtilityTest, SkipsUpToTenInvalidCharactersInARow) {
    // The count starts again after a valid character, so 20 strays in two runs of ten are
    // accepted, while eleven in one run are not.
    EXPECT_EQ(EncryptUtility::Decode("90C" + std::string(10, '+') + "vO" + std::string(10, ' ') + "F"),
              "abc");
    EXPECT_EQ(EncryptUtility::Decode("7"), "");
    for (const char* broken : {"x0CvOF", "恋", "90C恋vOF"})
        EXPECT_FALSE(EncryptUtility::Decode(broken)) << broken;
    EXPECT_FALSE(EncryptUtility::Decode("90C" + std::string(11, '+') + "vOF"));
}

TEST(CairnConfigTest, PageNamesInWebAddressesAreEncoded) {
    const std::string address = CairnConfig::WEBVIEW_SPECIAL_THANKS;
    EXPECT_EQ(EncryptUtility::Decode(address.substr(address.find('=') + 1)), "special_thanks");
    EXPECT_EQ(EncryptUtility::Decode(CairnConfig::VOTE_HOWTO), "vote_howto");
}

}  // namespace
