/*
 * Compares the string helpers' results with fixed expectations, mostly from tables whose failing
 * input is added to the message.
 */
#include "core/storage/string_utility.h"

#include <gtest/gtest.h>

namespace {

using namespace StringUtility;
using Texts = std::vector<std::string>;

TEST(StringUtilityTest, ParsesQueryStrings) {
    // The first of two equal names wins, so b stays 1. Parts without a name (=3) or without an
    // equals sign (c) are dropped, while d= gives an empty value. A value ends at a second equals
    // sign, and a plus or a broken escape stays as it is.
    const std::map<std::string_view, Query> queries{
        {"??b=1&a=x%20y&b=2&=3&c&&d=", {{"b", "1"}, {"a", "x y"}, {"d", ""}}},
        {"a=1=2&b=%E5%A4%8F+", {{"a", "1"}, {"b", "夏+"}}},
        {"a=%&b=%4&c=%zz&d=%-1", {{"a", "%"}, {"b", "%4"}, {"c", "%zz"}, {"d", "%-1"}}},
        {"?", {}},
        {"", {}},
    };
    for (const auto& [text, query] : queries) EXPECT_EQ(ParseQueryString(text), query) << text;
    EXPECT_EQ(ToQueryString({{"b", "1"}, {"a", "夏 &a=+"}}), "?b=1&a=%E5%A4%8F%20%26a%3D%2B");
    EXPECT_EQ(ToQueryString({}), "?");
}

TEST(StringUtilityTest, ConvertsVersionsToNumbers) {
    // Major * 1'000'000 + minor * 1'000 + patch. A suffix or fourth number is ignored, and 99999
    // is capped at 999 so that it can't spill into the major number.
    const std::map<std::string_view, int> versions{
        {"7", 7'000'000},        {"8.0", 8'000'000},     {"10.1.2", 10'001'002},   {"", 0},
        {"6.1.0-13", 6'001'000}, {"1.2.3.4", 1'002'003}, {"2.99999.1", 2'999'001},
    };
    for (const auto& [text, number] : versions) EXPECT_EQ(ToIntSeparateVersion(text), number) << text;
}

TEST(StringUtilityTest, RecognisesNumbers) {
    for (const char* text : {"0", "-12", "+3.5", " 1,200 ", "1e3", "¥300", ".5"})
        EXPECT_TRUE(IsNumeric(text)) << text;
    for (const char* text : {"", " ", "-", "12a", "1.2.3", "0x1F", "inf", "三"})
        EXPECT_FALSE(IsNumeric(text)) << text;
}

TEST(StringUtilityTest, SplitsTexts) {
    EXPECT_EQ(StringToList("a,b;;c", ",;"), (Texts{"a", "b", "", "c"}));
    EXPECT_EQ(StringToList("", ","), Texts{""});
    // Counts characters, not bytes: each of these takes three bytes in UTF-8.
    EXPECT_EQ(SubstringAtCount("夏の夜は短い。", 3), (Texts{"夏の夜", "は短い", "。"}));
    EXPECT_EQ(SubstringAtCount("", 3), Texts());
}

}  // namespace
