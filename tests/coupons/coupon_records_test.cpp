/*
 * Checks how coupon records are read from the server's JSON, and how the list of the reader's
 * coupons is loaded. The start date and the expiry are worked out from the current time while a
 * record is read, so the tests set the clock before they convert one. For the list, Answer fixes
 * the server's reply before the request is made.
 */
#include "shared/rewards/coupon_records.h"

#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "coupons/data/get_coupon_list_dao.h"
#include "sample/server/http/wire.h"
#include "tests/support/server_run.h"

using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;

namespace {

// A record with the server's mixed types: the id is a number, the count a text. By default it has
// no start date, which is sent as zeros.
Json::Object Coupon(int id, std::string_view end = "2024-05-31 23:59:59") {
    return {{"m_get_item_id", id}, {"coupon_type", 1},
            {"name", "x"},         {"count", "2"},
            {"image_url", ""},     {"start_date", "0000-00-00 00:00:00"},
            {"end_date", end},     {"get_latest_date", "2024-05-01 00:00:00"},
            {"caption", ""}};
}

class CouponRecordsTest : public ServerRun {
protected:
    CouponRecordsTest() { BecomeUser(); }

    void Answer(const Json::Object& data) {
        server_->SetFault(CairnConfig::API_GET_COUPON_LIST, 200, Sample::Wire::Success(data));
    }
};

TEST_F(CouponRecordsTest, ACouponWithoutAStartDateIsValidFromNowOn) {
    constexpr char kNow[] = "2024-05-31 12:00:00";
    Dates::SetNow(*Dates::Parse(kNow));
    for (const char* start : {"0000-00-00 00:00:00", "0000-00-00 00:00:00.000"}) {
        Json::Object sent = Coupon(3);
        sent["start_date"] = start;
        EXPECT_EQ(Json::To<std::optional<CouponListDto>>(sent)->startDate, kNow) << start;
    }
}

TEST_F(CouponRecordsTest, ACouponIsValidUntilTheEndOfItsLastSecond) {
    const auto end = *Dates::Parse("2024-05-31 23:59:59");
    // At 23:59:59 the coupon is still valid; one second later it is over.
    for (const auto& [now, isOver] : {std::pair(end, false), {end + std::chrono::seconds(1), true}}) {
        Dates::SetNow(now);
        const auto coupon = Json::To<std::optional<CouponListDto>>(Coupon(3));
        ASSERT_TRUE(coupon);
        EXPECT_EQ(coupon->expiredFlag, isOver);
        EXPECT_EQ(coupon->startDate, Dates::Text(now))
            << "a coupon without a start date is valid from now on";
    }
}

TEST_F(CouponRecordsTest, ACouponWithoutAnEndDateNeverExpires) {
    // A missing end can be sent as an empty text or as zeros.
    for (const char* end : {"", "0000-00-00 00:00:00"})
        EXPECT_FALSE(Json::To<std::optional<CouponListDto>>(Coupon(3, end))->expiredFlag) << end;
}

TEST_F(CouponRecordsTest, AReplyWithoutAnItemIdClearsThePreviousId) {
    // The list comes as an object keyed by id. 12 is expected before 5, so the coupons aren't
    // sorted by number.
    Answer({{"coupon_list", {{"12", Coupon(12)}, {"5", Coupon(5)}}}, {"m_exchange_get_item_id", 1000201}});
    const auto first = Result(GetCouponListDao::Using(201));
    EXPECT_EQ(first.mExchangeGetItemId, 1000201);
    EXPECT_THAT(first.getCouponList, ElementsAre(Field(&GetCouponListDto::mGetItemId, 12),
                                                 Field(&GetCouponListDto::mGetItemId, 5)));
    // An empty list comes as an array instead of an object, and has to be accepted too.
    Answer({{"coupon_list", Json::Array()}});
    const auto second = Result(GetCouponListDao::Using(301));
    // The id left out of this reply must become 0 and not stay 1000201 from the first one.
    EXPECT_EQ(second.mExchangeGetItemId, 0);
    EXPECT_THAT(second.getCouponList, IsEmpty());
}

}  // namespace
