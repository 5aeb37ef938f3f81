// Sells stories, chapters and other items (wares.h) for points. Chapters that open over time can be bought
// earlier.

#include "core/json/number.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/wares.h"

namespace {

using namespace Sample;

constexpr int kNoSuchItem = 404;
// Results for the app, about chapters that open over time.
constexpr int kTooFewPoints = 0, kForPoints = 1, kIsOpen = 2, kNothing = 9;
// Key in the user's state: result of QuestionOf -> price that the reader was shown.
constexpr char kTold[] = "told_prices";

bool IsOwned(const Request& request, const Item& item) {
    if (Owns(request.user, Goods::Story, item.place.story->id)) return true;
    return !item.isWhole && Owns(request.user, Goods::Chapter, item.place.GetChapter().id);
}

// A coupon is deducted from the regular price, not from the sale price.
int PriceWith(const Request& request, const Item& item, const std::optional<Coupon>& coupon) {
    if (!coupon) return item.price;
    const auto offer = OfferOf(request, item.place.story->id);
    return std::max(0, std::max(item.price, offer->regularPrice) - coupon->discount);
}

// Identifies what the reader wants to buy: the item, how many, and with which coupon. The app asks for the
// price first, and then buys with the same values.
std::string QuestionOf(const Request& request) {
    std::string question;
    for (const char* name : {"m_exchange_item_id", "exchange_count", "coupon_m_get_item_id"})
        question += request.Text(name) + "/";
    return question;
}
int Tell(Request& request, int price) {
    StatePart(request.user, kTold)[QuestionOf(request)] = price;
    return price;
}
// Readers never pay more than the price that they were asked to confirm, even if a sale has just ended.
int AgreedPrice(const Request& request, int price) {
    return std::min(price, Json::NumberIn(StatePart(request.user, kTold), QuestionOf(request), price));
}

const CallHandler item(CairnConfig::API_GET_EXCHANGE_ITEM, [](Request& request) -> Json::Object {
    if (const auto ware = WareProvider::Find(request, request.Number("m_exchange_item_id")))
        return {{"item_name", ware->name},
                {"exchange_point", Tell(request, ware->price)},
                {"is_exchange", ware->isOwned}};
    const auto item = FindItem(request, request.Number("m_exchange_item_id"));
    if (!item) return request.Fail(kNoSuchItem, "この商品は見つかりません。");
    const auto coupon = RequestedCoupon(request, Coupon::ForStory, item->place.story->id);
    return {{"item_name", item->name},
            {"exchange_point", Tell(request, PriceWith(request, *item, coupon))},
            {"is_exchange", IsOwned(request, *item)}};
});

const CallHandler itemId(CairnConfig::API_GET_EXCHANGE_ITEM_ID, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("m_gstory_id"));
    if (!place) return request.Fail(kNoSuchItem, "この物語は見つかりません。");
    return {{"m_gstory_id", ItemIdOf(*place, true)}};
});

const CallHandler exchange(CairnConfig::API_POST_EXCHANGE_ITEM, [](Request& request) -> Json::Object {
    if (request.fields.contains("ticket_m_get_item_id")) {
        if (!UseTicket(request)) return request.Fail(kNoSuchItem, "このチケットは、もう使えません。");
        return {{"exchange_result", true}};
    }
    if (auto ware = WareProvider::Find(request, request.Number("m_exchange_item_id"))) {
        ware->price = AgreedPrice(request, ware->price);
        return {{"exchange_result", ware->Sell(request)}};
    }
    const auto item = FindItem(request, request.Number("m_exchange_item_id"));
    if (!item) return request.Fail(kNoSuchItem, "この商品は見つかりません。");
    const auto coupon = RequestedCoupon(request, Coupon::ForStory, item->place.story->id);
    const bool isAsAgreed = coupon || !request.fields.contains("coupon_m_get_item_id");
    const int price = AgreedPrice(request, PriceWith(request, *item, coupon));
    const bool isSold = isAsAgreed && !IsOwned(request, *item) && item->price > 0 &&
                        Pay(request, Currency::Point, price, item->name, PaymentPurpose::Reading);
    if (isSold && coupon) UseUpCoupon(request, *coupon);
    if (isSold) {
        if (item->isWhole)
            SetOwned(request.user, Goods::Story, item->place.story->id);
        else
            GiveChapter(request, item->place);
    }
    return {{"exchange_result", isSold}};
});

int StateOf(const Request& request, const StoryPosition& place, int price) {
    if (AccessTo(request, place) != Access::Locked) return kIsOpen;
    return BalanceOf(request.user, Currency::Point).Total() >= price ? kForPoints : kTooFewPoints;
}

const CallHandler wait(CairnConfig::API_GET_TIME_RELEASE_INFO, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindChapter(request.Number("chapter_id"));
    const auto offer = place ? OfferOf(request, place->story->id) : std::nullopt;
    if (!offer || !offer->IsTimed()) return {{"check_result", kNothing}};
    const auto wait = CurrentWait(request, *place);
    std::chrono::seconds time(0);  // time until the chapter opens, or the hour of the day at which it does
    if (offer->openingHour > 0)
        time = std::chrono::hours(offer->openingHour);
    else if (wait)
        time = std::max(wait->opens - request.now, time);
    return {{"check_result", StateOf(request, *place, offer->chapterPrice)},
            {"chapter_name", place->GetChapter().name},
            {"exchange_point", offer->chapterPrice},
            {"release_time", fmt::format("{:02}:{:02}:{:02}", time.count() / 3600, time.count() / 60 % 60,
                                         time.count() % 60)},
            {"next_chapter_id", place->GetChapter().id},
            {"next_scenario_id", place->GetChapter().scenarioId},
            {"m_gstory_id", place->story->id},
            {"limit_type", offer->LimitType()},
            {"is_chapter_limit", 1}};
});

const CallHandler release(CairnConfig::API_TIME_RELASE_REQUEST, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindChapter(request.Number("chapter_id"));
    const auto offer = place ? OfferOf(request, place->story->id) : std::nullopt;
    if (!offer || !offer->IsTimed()) return {{"exchange_result", kNothing}, {"next_scenario_id", 0}};
    const auto wait = CurrentWait(request, *place);
    int state = StateOf(request, *place, offer->chapterPrice);
    if (state != kIsOpen && place->chapterIndex != (wait ? wait->chapterIndex : 1))
        return request.Refuse("the reader waits for another chapter");
    if (state == kForPoints && !PayForRelease(request, *place, *offer)) state = kTooFewPoints;
    return {{"exchange_result", state}, {"next_scenario_id", place->GetChapter().scenarioId}};
});

}  // namespace
