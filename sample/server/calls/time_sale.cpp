// Announces the last day of a sale to readers who don't own its story. The popup opens by itself only the
// first time.

#include "sample/server/stories/coupons.h"
#include "sample/server/stories/sale.h"

namespace {

using namespace Sample;

constexpr char kSeen[] = "seen_sale";     // key in the user's state: story whose popup has opened
constexpr std::chrono::hours kHurry{24};  // how long before its end the sale is announced

// A sale that can be shown to this reader. The offer gives the prices, and both times are already
// text for the replies.
struct Running {
    Sale sale;
    Offer offer;
    std::string end, now;
};

std::optional<Running> FindSale(const Request& request) {
    const Sale& sale = SaleOf(request);
    const DateTime end = EndFor(request, sale);
    const auto offer = OfferOf(request, sale.storyId);
    // The order matters: `offer` is checked before its price is read. The regular price must be
    // above 0 because Prices divides by it, and the story must exist because the popup uses it
    // without checking again. A sale that ends in 25 hours isn't announced yet, one that ends in
    // 24 hours is.
    const bool isOnSale = request.catalogue.FindStory(sale.storyId) && offer && offer->regularPrice > 0 &&
                          end - request.now <= kHurry;
    if (!isOnSale || Owns(request.user, Goods::Story, sale.storyId)) return std::nullopt;
    return Running{sale, *offer, Dates::Text(end), Dates::Text(request.now)};
}

// An empty list removes the previous sale from the app.
Json::Object Prices(const std::optional<Running>& running) {
    Json::Array sales;
    if (running) {
        const Offer& offer = running->offer;
        // Integer division rounds the remaining share down, and so the discount up: 200 instead of
        // 300 points gives 100 - 66 = 34 percent.
        const int discount = 100 - offer.price * 100 / offer.regularPrice;  // percent
        sales.push_back(
            {{"gstory_id", offer.storyId}, {"sale_epn", offer.price}, {"discount_rate", discount}});
    }
    return {{"common_user_data", {{"time_sale_list", std::move(sales)}}}};
}
const ReplyAddition price(CairnConfig::API_GET_COMMON_USER,
                          [](Request& request) { return Prices(FindSale(request)); });

const HomeReplyAddition home([](Request& request) -> Json::Object {
    const auto running = FindSale(request);
    // API_GET_HOME gets olderHomePicture, and a home call with another path gets buttonPicture.
    const bool isOlder = request.path == CairnConfig::API_GET_HOME;
    Json::Object home = Prices(running);
    if (running)
        home["home"] = {{"time_sale_button_image",
                         isOlder ? running->sale.olderHomePicture : running->sale.buttonPicture},
                        {"sale_time_limit", running->end},
                        {"sale_time_limit_now", running->now}};
    return home;
});

const CallHandler popup(CairnConfig::API_USER_TIME_SALE, [](Request& request) -> Json::Object {
    const auto running = FindSale(request);
    if (!running) return {};
    // FindSale has already found this story in the catalogue, so `place` has a value.
    const auto place = request.catalogue.FindStory(running->sale.storyId);
    return {{"time_sale_data",
             {{"gstory_id", place->story->id},
              {"title_id", place->title->id},
              {"time_sale_limit", running->end},
              {"now_time", running->now},
              {"gstory_name", place->story->name},
              {"auto_popup_flag", request.user.StatePartOrNull(kSeen) == place->story->id ? 1 : 0}}},
            {"story_coupon_list", StoryCoupons(request, place->story->id)}};
});

const CallHandler seen(CairnConfig::API_USER_TIME_SALE_POPUP_FLAG_CHANGE,
                       [](Request& request) -> Json::Object {
                           // Only the latest story id is kept. After 12 is stored, auto_popup_flag
                           // is 1 for a sale of story 12 and 0 for a sale of story 13.
                           request.user.state[kSeen] = request.Number("m_gstory_id");
                           return {};
                       });

}  // namespace
