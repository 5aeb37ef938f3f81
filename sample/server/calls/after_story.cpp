// The offers that the app shows after a chapter: the next chapter or story, ratings, and a ticket.

#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/endings.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading_tickets.h"
#include "sample/server/stories/reviews.h"
#include "sample/server/stories/scripts.h"
#include "sample/server/stories/sequels.h"

namespace {

using namespace Sample;

constexpr int kPrologue = 1;  // a type of story

Json::Object PricesOf(const Request& request, const StoryPosition& next) {
    const auto offer = OfferOf(request, next.story->id);
    const Access way = AccessTo(request, next);
    const bool isLocked = way == Access::Locked, isSold = isLocked && offer;  // prizes have no offer
    const bool isSoldWhole = isSold && offer->IsSoldWhole();
    const bool isSoldByChapter = isSold && offer->chapterPrice > 0;
    const bool isForMembers = way == Access::ByPlan || (isSold && offer->isForMembers);
    // Whether the whole story is for sale. Also true if the next chapter is free to try.
    const bool isForSale = offer && offer->IsSoldWhole() && !Owns(request.user, Goods::Story, next.story->id);
    return {{"story_exchange_flag", isSold ? 1 : 0},
            {"point", isSoldWhole ? offer->price : 0},
            {"before_point", isSoldWhole ? offer->regularPrice : 0},
            {"next_gstory_exchange_point_number", isForSale ? offer->price : 0},
            {"exchange_item_id", ItemIdOf(next, true)},
            {"chapter_exchange_flag", isSoldByChapter ? 1 : 0},
            {"chapter_point", isSoldByChapter ? offer->chapterPrice : 0},
            {"chapter_exchange_item_id", ItemIdOf(next, false)},
            {"chapter_reward_flag", isSold && offer->canOpenByVideo ? 1 : 0},
            {"member_free_flag", isForMembers ? 1 : 0},
            {"no_subscription_exchange_flag", isLocked && !isSoldWhole && !isForMembers ? 1 : 0},
            {"release_flag", isLocked ? 0 : 1}};
}

// Returns the chapter after the one that was just read, which may be in another story. If there is none,
// returns the story's first chapter.
StoryPosition NextOf(Request& request, const StoryPosition& story, const std::optional<StoryPosition>& read) {
    if (!read) return story;
    const auto next = request.catalogue.FindChapter(request.Number("next_chapter_id"));
    return next ? *next : NextReachableChapter(request, *read).value_or(story);
}

const CallHandler detail(CairnConfig::API_STORY_END_NEXT_DETAIL, [](Request& request) -> Json::Object {
    const auto story = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!story) return request.Fail(kNoSuchStory, "この物語は見つかりません。");
    auto read = request.catalogue.FindChapter(request.Number("chapter_id"));
    if (read && read->story != story->story) read.reset();
    const StoryPosition next = NextOf(request, *story, read);
    const int character = next.story->characterId.value_or(next.title->mainCharacter.id);
    Json::Object offer = PricesOf(request, next);
    Merge({{"title_id", next.title->id},
           {"title_name", next.title->name},
           {"gstory_id", next.story->id},
           {"gstory_name", next.story->name},
           {"caption", read ? read->GetChapter().name : next.story->message},
           // The text of a button. A story's only chapter is called "全1話" ("1 chapter in all"), which
           // wouldn't say which story the button opens.
           {"chapter_no", next.story->chapters.size() == 1 ? next.story->name : next.GetChapter().name},
           {"script_id", Scripts::NumberOf(request, next)},
           {"scenario_id", next.GetChapter().scenarioId},
           {"chara_favorite_enable_flag", character != 0},
           {"chara_favorite_flag", IsMarked(request.user, kFavouriteCharacters, character)},
           {"story_bookmark_flag", IsMarked(request.user, kFavourites, next.story->id)}},
          offer);
    if (AccessTo(request, next) == Access::Locked)
        for (const Coupon& coupon : UsableCoupons(request, Coupon::ForStory, next.story->id))
            Merge({{"story_coupon_list", {{std::to_string(coupon.id), RecordOf(request, coupon)}}}}, offer);
    return {{"next_detail", offer}};
});

bool HasPaid(const Request& request) {
    return std::ranges::any_of(Ledger(request.user),
                               [](const LedgerEntry& booking) { return booking.count < 0; });
}

// One open chapter is enough.
bool IsOpenByPlanOrTicket(const Request& request, const StoryPosition& story) {
    StoryPosition place = story;
    for (place.chapterIndex = 0; place.chapterIndex < place.story->chapters.size(); ++place.chapterIndex)
        if (const Access way = AccessTo(request, place); way == Access::ByTicket || way == Access::ByPlan)
            return true;
    return false;
}

Json::Object SequelOffer(Request& request, const StoryPosition& read) {
    const auto sequel = SequelOf(request, read.story->id);
    if (!sequel) return {};
    const int stars = sequel->asksForRating ? 1 : 0;
    const auto next = FollowingStory(request, *sequel);
    if (!next) return {{"rating_popup_flag", stars}};
    // If a ticket or plan opens the next story, the rating popup offers it for reading. The other popups
    // would sell the story, or still offer it after the ticket has ended.
    const bool isOpenForNow = IsOpenByPlanOrTicket(request, *next),
               isSold = sequel->isSerial && !isOpenForNow;
    return {{"rating_popup_flag", isOpenForNow ? 1 : stars},
            {"next_popup_flag", isSold ? 0 : 1},
            {"serial_gstory_flag", isSold ? 1 : 0},
            {"next_gstory_type_id", std::to_string(next->story->id)},
            {"next_scenario_id", std::to_string(next->GetChapter().scenarioId)},
            {"next_chapter_id", next->GetChapter().id}};
}

int FinishedStories(const Request& request) {
    int finished = 0;
    for (const Title& title : request.catalogue.Titles())
        for (const Story& story : title.stories) finished += IsFinished(request, {&title, &story, 0}) ? 1 : 0;
    return finished;
}

// Asks readers to rate the app in the store when they have finished two stories, and again after every five
// more.
Json::Object AskForStoreRating(Request& request) {
    constexpr int kFirst = 2, kPause = 5;
    const int finished = FinishedStories(request);
    const Json::Value& asked = request.user.StatePartOrNull("asked_for_store_rating");
    const bool isTime = finished >= (asked.is_null() ? kFirst : Json::To<int>(asked) + kPause);
    if (isTime) request.user.state["asked_for_store_rating"] = finished;
    return {
        {"m_function_l", Json::Array{{{"m_function_l_id", 14}, {"enable_flag", isTime ? 1 : 0}}}},
        {"m_function_s",
         Json::Array{{{"m_function_s_id", 4}, {"m_function_l_id", 14}, {"enable_flag", isTime ? 1 : 0}}}}};
}

// Offers a free hour of reading if the next chapter is locked, but only once a day. Readers who know the app
// find this ticket themselves.
Json::Object OfferTicket(Request& request, const StoryPosition& read) {
    const bool isOffered = !KnowsApp(request.user) && request.Setting("presents", 1) != 0;
    if (request.Setting("ticket", isOffered ? 1 : 0) == 0) return {};
    const auto ticket = UnusedTicket(request);
    const auto next = NextToRead(request, read);
    if (!ticket || !next || !TicketWouldOpen(request, *next)) return {};
    const Json::Value today = std::chrono::floor<std::chrono::days>(request.now).time_since_epoch().count();
    if (std::exchange(request.user.state["ticket_offered"], today) == today) return {};
    return {{"common_user_data", {{"beginner_ticket_data", RecordOf(request, *ticket)}}}};
}

const ReplyAddition offers(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    constexpr int kStoriesToNextRecommendation = 3;
    const auto read = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!read) return {};
    Json::Object reply{{"payment_user_flag", HasPaid(request) ? 1 : 0}};
    Merge(OfferTicket(request, *read), reply);
    const auto next = NextReachableChapter(request, *read);
    if (!next) {
        reply["recommend_count"] = kStoriesToNextRecommendation;
        reply["common_master_data"] = AskForStoreRating(request);
        Merge(SequelOffer(request, *read), reply);
        return reply;
    }
    const auto offer = OfferOf(request, read->story->id);
    if (offer && !offer->IsTimed() && AccessTo(request, *next) == Access::Locked)
        reply["gstory_popup_flag"] = 1;
    return reply;
});

// Recommends unread stories: first those of the same title, then one of each other title, then the rest.
const CallHandler recommendation(CairnConfig::API_GET_RECOMMEND, [](Request& request) -> Json::Object {
    const int title = request.Number("title_id"), next = request.Number("next_gstory_id");
    const int read = request.Number("read_gstory_id");
    // If a story was already offered together with the rating, a second popup would be too much.
    const auto sequel = SequelOf(request, read);
    const bool wasOfferedOne = sequel && sequel->asksForRating && sequel->nextStoryId != 0;
    Json::Array same, others, rest, free;
    Json::Object captions;
    for (const Title& other : request.catalogue.Titles()) {
        Json::Array* list = other.id == title ? &same : &others;
        for (const Story& story : other.stories) {
            if (story.id == next || story.id == read || story.type == kPrologue) continue;
            if (!IsForEverybody(request, story.id)) continue;
            captions[std::to_string(story.id)] = story.message;
            // The app says that the first chapter is free, so stories with a locked one are left out.
            if (HasRead(request, story) || AccessTo(request, {&other, &story, 0}) == Access::Locked) continue;
            if (!wasOfferedOne && !OfferOf(request, story.id)) free.push_back(story.id);
            list->push_back(story.id);
            if (list == &others) list = &rest;
        }
    }
    same.insert(same.end(), others.begin(), others.end());
    same.insert(same.end(), rest.begin(), rest.end());
    const auto following = request.catalogue.FindStory(next);
    return {{"gstory_list", same},
            {"recommend_gstory_caption_list", captions},
            {"free_gstory_id_list", free},
            {"recommend_free_gstory_caption_list", captions},
            {"next_gstory_caption", following ? following->story->message : ""}};
});

// The app shows the new rating at once, so it needn't open a popup that says thank you.
const CallHandler rating(CairnConfig::API_STORY_RATING_REGIST, [](Request& request) -> Json::Object {
    constexpr int kRefused = 0, kTakenQuietly = 2;  // 1 would open the popup that says thank you
    const int story = request.Number("gstory_id"), stars = request.Number("rating_number");
    const bool isValid = request.catalogue.FindStory(story) && stars >= 1 && stars <= 5;
    if (isValid) Rate(request, story, stars);
    return {{"rating_status", isValid ? kTakenQuietly : kRefused}};
});

const CallHandler scripts(CairnConfig::API_GET_STORY_SCRIPT_LIST_API, [](Request& request) -> Json::Object {
    const auto story = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!story) return request.Fail(kNoSuchStory, "この物語は見つかりません。");
    Json::Object list;
    for (const StoryPosition& place : story->Chapters())
        list[std::to_string(place.GetChapter().id)] = Scripts::NumberOf(request, place);
    return {{"script_list", list}};
});

}  // namespace
