/*
 * Checks how the text of a link becomes a target, two IDs and a reward code, with one table row
 * for each case.
 */
#include "account/links/deep_link.h"

#include <gtest/gtest.h>

namespace {

using enum DeepLink::Target;

TEST(DeepLinkTest, UsesTheFirstMatchingRoute) {
    const struct {
        std::string text;
        DeepLink::Target target;
        int number = 0, detail = 0;
        std::string code = {};
    } kCases[] = {
        {"x://title/12/gstory/34", Story, 12, 34},
        {"x://title/12/gstory/0", Story, 12, 0},
        {"x://title/12/gstory/", Title, 12, 12},
        {"x://title/007", Title, 7, 7},
        {"x://title/99999999999", Title, 0, 0},
        {"x://home/4/layout/9?utm=1", SeeMore, 4, 9},
        {"x://home/2?from=://title/5", Title, 5, 5},
        {"x://home/0", Home, 0, 0},
        {"x://home/2?from=://reward/Ab1-2", Reward, 0, 0, "Ab1"},
        {"x://reward/!", None},
        {"x:/title/5", None},
        {"x://title/-5", None},
        {"x://shop", None},
        {"", None},
    };
    for (const auto& each : kCases) {
        const DeepLink link = DeepLink::Parse(each.text);
        EXPECT_EQ(link.target, each.target) << each.text;
        EXPECT_EQ(link.rewardCode, each.code) << each.text;
        // These targets carry no IDs, so the zeros in their rows aren't compared.
        if (each.target == None || each.target == Reward) continue;
        EXPECT_EQ(link.firstId, each.number) << each.text;
        EXPECT_EQ(link.secondId, each.detail) << each.text;
    }
}

}  // namespace
