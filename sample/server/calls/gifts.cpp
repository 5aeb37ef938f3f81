// Stories as presents for friends. They cost the regular price, and are put into the friend's gift box.

#include "core/json/number.h"
#include "sample/server/calls/gift_box.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/inactive_accounts.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/reviews.h"
#include "sample/server/text_in.h"

namespace {

using namespace Sample;

constexpr std::chrono::days kKept{90};
// Key in the user's state: stories given to friends from the content files (see Friend).
constexpr char kGiven[] = "given_stories";

// A friend who exists only in the content files, so that somebody who tries the app alone can send a present.
struct Friend : Json::Record {
    std::string id = Needed("id"), nickname = Needed("nickname");
};

struct Receiver {
    std::string id, nickname;
    const User* user;  // null if it is a friend from the content files
    bool isPrivate = false;
};

bool IsPrivate(const User& user) { return Json::NumberIn(StatePart(user, kProfile), "private_flag") == 1; }

// The giver's name as the receiver sees it. It is never the real name.
std::string NameOf(const User& giver) {
    const std::string nickname = TextIn(StatePart(giver, kProfile), "nickname");
    return nickname.empty() || IsPrivate(giver) ? "お友達" : nickname + "さん";
}

std::optional<Receiver> Find(const Request& request, const std::string& id) {
    const User* user = request.users.Find(id);
    if (user && id != request.user.id && !IsDeleted(*user, request.catalogue, RealNow(request)))
        return Receiver{id, TextIn(StatePart(*user, kProfile), "nickname"), user, IsPrivate(*user)};
    for (const Friend& each : request.catalogue.Read<std::vector<Friend>>("friends"))
        if (each.id == id) return Receiver{id, each.nickname, nullptr};
    return std::nullopt;
}

std::string Given(const Receiver& receiver, int story) { return fmt::format("{}/{}", receiver.id, story); }

// Whether the receiver already has the story, a chapter of it, or an unopened present of it.
bool Has(const Request& request, const Receiver& receiver, int story) {
    const User* user = receiver.user;
    if (!user) return StatePart(request.user, kGiven).contains(Given(receiver, story));
    const auto& chapters = request.catalogue.FindStory(story)->story->chapters;
    return Owns(*user, Goods::Story, story) || IsInGiftBox(*user, story, request.now) ||
           std::ranges::any_of(chapters,
                               [&](const auto& each) { return Owns(*user, Goods::Chapter, each.id); });
}

// Finds the offer of a story that can be given to a friend. Only stories that are sold as a whole can.
std::optional<Offer> FindPresent(const Request& request, int itemId) {
    const auto item = FindItem(request, itemId);
    const auto offer = item && item->isWhole ? OfferOf(request, item->place.story->id) : std::nullopt;
    return offer && offer->IsSoldWhole() ? offer : std::nullopt;
}

const ReplyAddition button(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto offer = OfferOf(request, request.Number("gstory_id"));
    const int isSold = offer && offer->IsSoldWhole() ? 1 : 0;
    return {{"gift_info", {{"display_flag", isSold}, {"contains_flag", 0}}}};
});

const CallHandler receiver(CairnConfig::API_GET_GIFT_USER_INFO, [](Request& request) -> Json::Object {
    const auto offer = FindPresent(request, request.Number("exchange_item_id"));
    const auto found = Find(request, request.Text("receive_user_id"));
    const bool isPrivate = found && found->isPrivate;
    return {{"private_flag", isPrivate},
            {"nickname", found && !isPrivate ? found->nickname : ""},
            {"exchange_point", offer ? offer->PriceWithoutSale() : 0},
            {"expired_date", Dates::Text(request.now + kKept)},
            {"check_result", found && offer},
            {"attention_flag", offer && offer->regularPrice > 0}};
});

const CallHandler gift(CairnConfig::API_POST_GIFT, [](Request& request) -> Json::Object {
    const auto offer = FindPresent(request, request.Number("m_exchange_item_id"));
    const auto found = Find(request, request.Text("receive_user_id"));
    if (!offer || !found) return request.Fail(404, "このギフトは贈れません。");
    if (Has(request, *found, offer->storyId)) return {{"exchange_result", false}};
    if (!Pay(request, Currency::Point, offer->PriceWithoutSale(), "友達へのギフト"))
        return request.Fail(409, "ポイントが足りません。");
    if (found->user) {
        User user = *found->user;
        PutIntoGiftBox(user, request.now,
                       {.name = request.catalogue.FindStory(offer->storyId)->story->name,
                        .giver = NameOf(request.user) + "から",
                        .storyId = offer->storyId,
                        .pointsIfOwned = offer->PriceWithoutSale(),
                        .icon = "contents/gift/story.png",
                        .keptFor = kKept});
        if (!request.users.Save(user)) return request.Fail(Request::kNotSaved, "");
    } else {
        StatePart(request.user, kGiven)[Given(*found, offer->storyId)] = 1;
    }
    return {{"exchange_result", true}};
});

}  // namespace
