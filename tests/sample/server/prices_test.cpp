/*
 * Checks that prices in points agree between the pages of stories, bundles and purchases, during a
 * sale and after it. The fixture creates a reader, and PriceOf calculates from a story's page what
 * this reader would pay for it alone. The tests compare this with what bundles cost, or follow a
 * price while the server's clock moves from kChristmasEve to kAfterSale. Prices depend on the
 * clock and on what the reader owns, so both must be set up before a price is requested.
 */
#include <gmock/gmock.h>

#include "core/json/number.h"
#include "core/net/api_paths.h"
#include "sample/server/readers/belongings.h"
#include "tests/sample/server/server_calls.h"

namespace {

using testing::ElementsAre;

constexpr int kForPoints = 2;  // the "release_type" of a chapter that costs points
// kAfterSale: when the sale is over for a reader who first opens the app on Christmas Eve.
const DateTime kChristmasEve = *Dates::Parse("2026-12-24 20:00:00"),
               kAfterSale = kChristmasEve + std::chrono::days(14);

class ServerPricesTest : public ServerCalls {
protected:
    ServerPricesTest() : ServerCalls(Stories::Sample) { BecomeUser(); }

    static Json::Tree DetailOf(int story) {
        const auto reply =
            Ask(CairnConfig::API_STORY_DETAIL, {{"gstory_id", story}, {"reward_chapter_appli_flag", 0}});
        EXPECT_TRUE(reply.data);
        return reply.data;
    }
    // The story's price in points. If its chapters are sold one by one, this is the sum of their prices.
    static int PriceOf(int story) {
        const Json::Tree detail = DetailOf(story);
        // This is 0 for a story that is sold by chapters. Two chapters for 20 points each then
        // give 40. Chapters that are free or already open add nothing, so the result is the price
        // of what the reader still lacks.
        int price = Json::To<int>(detail->at("gstory_info").at("point"));
        for (const auto& [number, chapter] : detail->at("chapter_info").as_object())
            if (chapter.at("release_type") == kForPoints) price += Json::To<int>(chapter.at("point"));
        return price;
    }
};

TEST_F(ServerPricesTest, ABundleStatesTheTotalPriceOfItsStories) {
    for (const int bundle : {1, 2}) {
        const auto reply = Ask(CairnConfig::API_GET_BUNDLE_DETAIL, {{"m_bundle_id", bundle}});
        ASSERT_TRUE(reply.data);
        int alone = 0;
        for (const auto& [id, story] : reply.data->at("gstory_list").as_object())
            alone += PriceOf(Json::To<int>(story));
        const Json::Value& info = reply.data->at("bundle_info");
        EXPECT_EQ(info.at("default_before_point"), alone) << bundle;
        // The reader owns nothing yet, so the bundle must be cheaper than its stories bought one
        // by one. An equal price isn't enough.
        EXPECT_LT(Json::To<int>(info.at("need_user_after_point")), alone) << bundle;
    }
}

// Compares the prices during the sale and after it.
TEST_F(ServerPricesTest, NoBundleCostsLessThanOneOfItsParts) {
    const auto priceOf = [](const Json::Value& roomItem) {
        return Json::NumberIn(roomItem.as_object(), "point");
    };
    for (const DateTime now : {kChristmasEve, kAfterSale}) {
        server_->SetNow(now);
        const auto tables = Ask(CairnConfig::API_GET_MASTER_CHECK);
        // The bundles come from the server's own table, so a new bundle is checked without a
        // change here.
        for (const Json::Value& bundle : tables.data->at("common_master_data").at("m_bundle").as_array()) {
            const auto reply = Ask(CairnConfig::API_GET_BUNDLE_DETAIL, {{"m_bundle_id", bundle.at("bid")}});
            const int price = Json::To<int>(reply.data->at("bundle_info").at("need_user_after_point"));
            for (const auto& [id, story] : reply.data->at("gstory_list").as_object())
                EXPECT_GE(price, PriceOf(Json::To<int>(story))) << bundle.at("name") << ": " << id;
            // Room items are in several lists of the reply, whose names don't matter. Fields that
            // aren't arrays, such as the bundle's own data, are skipped.
            for (const auto& [list, roomItems] : reply.data->as_object())
                if (roomItems.is_array())
                    for (const Json::Value& roomItem : roomItems.get_array())
                        EXPECT_GE(price, priceOf(roomItem)) << bundle.at("name") << ": " << list;
        }
    }
}

TEST_F(ServerPricesTest, APriceShownDuringASaleIsStillValidRightAfterTheSale) {
    constexpr int kStory = 1'000'201, kBundle = 3'000'001;
    for (const int item : {kStory, kBundle}) {
        // The clock is set back before the reader is created, because the end of the sale depends
        // on when a reader first opens the app. Each item gets a new reader, so the first purchase
        // can't affect the second.
        server_->SetNow(kChristmasEve);
        const std::string reader = BecomeUser().id;
        const auto points = [&] {
            return Sample::BalanceOf(server_->GetUser(reader), Sample::Currency::Point).Total();
        };
        // This request shows the price to the reader. The purchase follows two weeks later and
        // must still take exactly this amount.
        const auto question = Ask(CairnConfig::API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", item}});
        const int before = points(), price = Json::To<int>(question.data->at("exchange_point"));
        server_->SetNow(kAfterSale);
        Ask(CairnConfig::API_POST_EXCHANGE_ITEM,
            {{"m_exchange_item_id", item}, {"push_notification_setting_flag", "1"}});
        EXPECT_EQ(points(), before - price) << item;
    }
}

// A reader who owns a part pays the usual price for the rest, so there is no discount to show.
TEST_F(ServerPricesTest, AReaderWhoOwnsPartOfABundleSeesNoDiscount) {
    constexpr int kBundle = 1;
    const auto taken = Ask(CairnConfig::API_GET_EXCHANGE_ITEM_ID, {{"m_gstory_id", kSoldWhole}});
    // The reply gives the id of the item to buy in the field "m_gstory_id".
    const int item = Json::To<int>(taken.data->at("m_gstory_id"));
    Ask(CairnConfig::API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", item}});
    const auto bought = Ask(CairnConfig::API_POST_EXCHANGE_ITEM,
                            {{"m_exchange_item_id", item}, {"push_notification_setting_flag", "1"}});
    // Collects the bundles that have a label. The table comes with the replies to purchases too,
    // so the app learns at once that a discount has ended.
    const auto onSale = [](const Tacet::ApiResponseInfo& reply) {
        std::set<int> bundles;
        for (const Json::Value& bundle : reply.data->at("common_master_data").at("m_bundle").as_array())
            if (bundle.at("label") != "") bundles.insert(Json::To<int>(bundle.at("bid")));
        return bundles;
    };
    ASSERT_TRUE(bought.data);
    // Bundle 1 contains the story just bought and has lost its label, while 2 and 3 keep theirs.
    EXPECT_THAT(onSale(bought), ElementsAre(2, 3));
    Ask(CairnConfig::API_GET_TIME_RELEASE_INFO, {{"chapter_id", 3012}});
    const auto opened = Ask(CairnConfig::API_TIME_RELASE_REQUEST, {{"chapter_id", 3012}});
    ASSERT_TRUE(opened.data);
    EXPECT_THAT(onSale(opened), ElementsAre(3)) << "opening a chapter early ends the discount on its bundle";
    const auto reply = Ask(CairnConfig::API_GET_BUNDLE_DETAIL, {{"m_bundle_id", kBundle}});
    ASSERT_TRUE(reply.data);
    const Json::Value& info = reply.data->at("bundle_info");
    // The price for this reader covers only the missing parts, so it differs from the price of the
    // full bundle.
    EXPECT_NE(info.at("need_user_before_point"), info.at("default_before_point"));
    EXPECT_EQ(info.at("diff_point"), 0);
    // The usual price must be the same before and after the discount, or the page would still show
    // a reduction.
    EXPECT_EQ(info.at("default_after_point"), info.at("default_before_point"));
}

// The price must change when the app's countdown ends.
TEST_F(ServerPricesTest, ThePriceReturnsToNormalAfterASale) {
    server_->SetNow(kChristmasEve);
    const auto number = [](const char* key) {
        return Json::To<int>(DetailOf(kSoldWhole)->at("gstory_info").at(key));
    };
    // During the sale, the page gives the normal price in a second field. Afterwards this must be
    // the price again, and the second field must be 0, so that no old price is shown.
    const int before = number("sale_before_point");
    EXPECT_LT(number("point"), before);
    server_->SetNow(kAfterSale);
    EXPECT_EQ(number("point"), before);
    EXPECT_EQ(number("sale_before_point"), 0);
}

}  // namespace
