// Tells the app which coupons the reader has, and where they can use them.

#include "sample/server/stories/coupons.h"
#include "sample/server/stories/choices.h"
#include "sample/server/stories/endings.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading_tickets.h"
#include "sample/server/stories/sequels.h"

namespace {

using namespace Sample;

const CallHandler forStory(CairnConfig::API_GET_COUPON_LIST, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("m_gstory_id"));
    const auto offer = place ? OfferOf(request, place->story->id) : std::nullopt;
    if (!offer || !offer->IsSoldWhole()) return {{"coupon_list", Json::Array()}};
    return {{"coupon_list", StoryCoupons(request, place->story->id)},
            {"m_exchange_get_item_id", ItemIdOf(*place, true)}};
});

// Returns the locked chapter for which a free hour is most useful: the next one in the story that the reader
// started last. If a ticket wouldn't open it, tries the story that they started before, and so on.
std::optional<StoryPosition> NextToBuy(Request& request) {
    const std::vector<int> begun = StartedStories(request.user);
    for (auto id = begun.rbegin(); id != begun.rend(); ++id) {
        const auto story = request.catalogue.FindStory(*id);
        if (!story) continue;
        std::optional<StoryPosition> next = Bookmark(request, *story);
        if (IsMarked(request.user, kRead, next->GetChapter().scenarioId)) next = NextToRead(request, *next);
        if (next && TicketWouldOpen(request, *next)) return next;
    }
    return std::nullopt;
}

// Describes what a beginner's ticket would open: the next chapter of the reader's story or, if there is none,
// a list of titles.
Json::Value TicketInfo(Request& request, const Coupon& coupon) {
    if (coupon.kind != Coupon::Ticket) return nullptr;
    const Json::Object record = RecordOf(request, coupon);
    Json::Object info{{"hours", record.at("hours")}, {"minutes", record.at("minutes")}};
    const auto next = NextToBuy(request);
    if (!next) {
        info["title_list"] = boost::json::value_from(TitlesForTicket(request));
        return info;
    }
    info["name"] = next->story->name;
    info["m_gstory_id"] = next->story->id;
    info["title_id"] = next->title->id;
    info["image_url"] = "cover.png";
    info["next_story_name"] = next->GetChapter().name;
    info["next_scenario_id"] = next->GetChapter().scenarioId;
    return info;
}

// A story's popup shows the coupons for it.
const ReplyAddition inDetail(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const int story = request.Number("gstory_id");
    const auto offer = OfferOf(request, story);
    const bool isForSale = offer && offer->IsSoldWhole() && !Owns(request.user, Goods::Story, story);
    if (!isForSale) return {};
    return {{"story_coupon_list", StoryCoupons(request, story)}};
});

// The reader's coupons, including expired ones, but without those for stories that they already own.
const ReplyAddition owned(CairnConfig::API_GET_CAMPAIGN_TITLE, [](Request& request) -> Json::Object {
    Json::Array coupons;
    for (const Coupon& coupon : CouponsOf(request)) {
        Json::Object record = RecordOf(request, coupon);
        record["get_latest_date"] = LastReceivedDate(request, coupon);
        record["caption"] = coupon.caption;
        coupons.push_back(record);
    }
    return {{"coupon_list", coupons}};
});

bool CanSpend(const Request& request, Coupon::Kind kind, const Story& story) {
    if (!IsForEverybody(request, story.id)) return false;
    if (kind == Coupon::ForStory) {
        const auto offer = OfferOf(request, story.id);
        return offer && offer->IsSoldWhole() && !Owns(request.user, Goods::Story, story.id);
    }
    const auto hasAnswers = [&](const Chapter& chapter) { return !AnswersOf(request, chapter).empty(); };
    return kind == Coupon::ForChoice && !HasBoughtAllAnswers(request, story) &&
           std::ranges::any_of(story.chapters, hasAnswers);
}

// The stories and events for which the coupon is valid.
const CallHandler detail(CairnConfig::API_GET_COUPON_DETAIL, [](Request& request) -> Json::Object {
    const auto coupons = CouponsOf(request);
    const auto coupon = std::ranges::find(coupons, request.Number("m_get_item_id"), &Coupon::id);
    if (coupon == coupons.end()) return {};
    Json::Array stories, events;
    for (const Title& title : request.catalogue.Titles()) {
        for (const Story& story : title.stories) {
            if (!coupon->IsValidFor(story.id) || !CanSpend(request, coupon->kind, story)) continue;
            stories.push_back({{"name", story.name},
                               {"m_gstory_id", story.id},
                               {"m_title_id", title.id},
                               {"genre_type", story.genre},
                               {"image_url", "cover.png"}});
        }
    }
    for (const Coupon::Event& event : coupon->events)
        events.push_back({{"m_gacha_series_id", event.id}, {"banner_image", event.banner}});
    return {{"applicable_gstory_list", stories},
            {"applicable_gacha_series_list", events},
            {"ticket_info", TicketInfo(request, *coupon)}};
});

}  // namespace
