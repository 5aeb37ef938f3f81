#include <gtest/gtest.h>

#include "platform/files/files.h"
#include "sample/server/stories/offers.h"
#include "tests/support/files.h"

namespace {

TEST(Offers, NoChapterCostsMoreThanItsWholeStory) {
    const Json::Tree all =
        Json::Parse(Files::Read(SourceFolder() / "sample/storydetail/offers.json").value_or(""));
    ASSERT_TRUE(all);
    for (const Sample::Offer& offer : Json::To<std::vector<Sample::Offer>>(all->at("offers")))
        if (offer.IsSoldWhole()) EXPECT_LE(offer.chapterPoint, offer.point) << offer.story;
}

}  // namespace
