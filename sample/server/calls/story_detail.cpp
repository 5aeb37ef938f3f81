// The page of a story, with all ways to open its chapters.

#include "sample/server/page_data.h"
#include "sample/server/stories/choices.h"
#include "sample/server/stories/endings.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/reading_tickets.h"

namespace {

using namespace Sample;

// How a chapter opens. The app defines these numbers.
constexpr int kNoWay = 0, kFree = 1, kForPoints = 2, kBought = 3, kForVideo = 5;

constexpr int kToKeep = 1, kKept = 2;  // kKept: the reader owns the story, and needn't wait for chapters

// All stories of the series in their order; empty if the story isn't part of one.
std::vector<int> SeriesOf(int story, const Catalogue& catalogue) {
    for (const std::vector<int>& series : catalogue.Read<std::vector<std::vector<int>>>("series"))
        if (std::ranges::count(series, story) > 0) return series;
    return {};
}

Json::Object StoryRecord(const StoryPosition& place, Request& request) {
    const auto offer = OfferOf(request, place.story->id);
    const bool isSold = offer && offer->IsSoldWhole();
    const bool isThere = IsPrizeEarned(request, place.story->id).value_or(true);
    const bool hasTicket = HasTicketFor(request, place);
    const bool isOwned =
        isThere && (!offer || Owns(request.user, Goods::Story, place.story->id) || (!isSold && hasTicket));
    Json::Object record{{"gstory_id", place.story->id},
                        {"title_id", place.title->id},
                        {"genre_type", 1},
                        {"gstory_name", place.story->name},
                        {"title_name", place.title->name},
                        {"caption", place.story->description},
                        {"favorite_flag", IsMarked(request.user, kFavourites, place.story->id) ? 1 : 0},
                        {"point", isSold ? offer->price : 0},
                        {"sale_before_point", isSold ? offer->regularPrice : 0},
                        {"story_exchange_flag", isSold ? 1 : 0},
                        {"story_ex_comp_flag", isOwned ? 1 : 0},
                        {"exchange_item_id", isSold ? ItemIdOf(place, true) : 0},
                        {"trial_story_flag", isSold && (offer->trialChapters > 0 || hasTicket) ? 1 : 0},
                        {"special_info_flag", place.story->SpecialEnding() ? 1 : 0},
                        {"file_size", ""}};
    const std::vector<int> series = SeriesOf(place.story->id, request.catalogue);
    const auto here = std::ranges::find(series, place.story->id);
    const bool isLast = here == series.end() || here + 1 == series.end();
    record["back_gstory_id"] = here == series.begin() ? 0 : *(here - 1);
    record["next_gstory_id"] = isLast ? 0 : *(here + 1);
    for (const char* none : {"prologu_gstory_id", "reward_enable_play_flag"}) record[none] = 0;
    return record;
}

// The chapter's name in the list. For a special ending, it includes how much affection the reader still
// needs.
std::string NameOf(const StoryPosition& place, const Request& request) {
    const Chapter& chapter = place.GetChapter();
    const int missing = chapter.requiredLove - LoveOf(request, *place.story);
    return !CanReachChapter(request, place) ? fmt::format("{}\n好感度あと{}", chapter.name, missing)
                                            : chapter.name;
}

Json::Object ChapterRecord(const StoryPosition& place, Request& request) {
    const Chapter& chapter = place.GetChapter();
    // A special ending that must still be earned isn't sold like other chapters.
    const auto offer = CanReachChapter(request, place) ? OfferOf(request, place.story->id) : std::nullopt;
    const Access way = AccessTo(request, place);
    const int price = offer ? offer->chapterPrice : 0;
    const bool isFree = way == Access::Open || way == Access::ByPlan || way == Access::ByTicket;
    const bool isForVideo = offer && offer->canOpenByVideo;
    const int release = way == Access::Bought ? kBought
                        : isFree              ? kFree
                        : isForVideo          ? kForVideo
                        : price > 0           ? kForPoints
                                              : kNoWay;
    const bool isRead = IsMarked(request.user, kRead, chapter.scenarioId);
    // While a ticket is running, the app opens every chapter that it shows, so endings that must still be
    // earned are hidden.
    const bool isHidden = way == Access::Locked && HasTicketFor(request, place);
    return {{"chapter_id", chapter.id},
            {"chapter_no", place.chapterIndex + 1},
            {"chapter_name", NameOf(place, request)},
            {"scenario_id", chapter.scenarioId},
            {"display_flag", isHidden ? 0 : 1},
            {"release_type", release},
            {"point", price},
            {"exchange_item_id", price > 0 ? ItemIdOf(place, false) : 0},
            {"chapter_story_type", 0},
            {"chapter_clear_type", isRead ? 1 : 0},
            {"chapter_clear_flag", isRead ? 1 : 0},
            {"sw_free_display_flag", 0}};
}

// Adds the chapters from which the reader can start the story again while they wait for the next one. Bought
// chapters aren't included, because they can be read at any time.
Json::Object ChapterReleaseOf(const Request& request, const StoryPosition& story) {
    Json::Object release = WaitRecord(request, story);
    const auto wait = CurrentWait(request, story);
    Json::Array again;
    StoryPosition place = story;
    for (place.chapterIndex = 1; wait && place.chapterIndex < wait->chapterIndex; ++place.chapterIndex)
        if (AccessTo(request, place) == Access::Open) again.push_back(place.GetChapter().id);
    release["limit_type"] = OfferOf(request, story.story->id)->LimitType();
    release["rereadable_chapter_id_list"] = std::move(again);
    return release;
}

Json::Array Series(int story, const Catalogue& catalogue) {
    Json::Array chart;
    for (const int id : SeriesOf(story, catalogue))
        if (const auto place = catalogue.FindStory(id))
            chart.push_back({{"m_gstory_id", id}, {"caption", place->story->message}});
    return chart;
}

const CallHandler detail(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!place) return request.Fail(kNoSuchStory, "この物語は見つかりません。");
    Json::Object chapters;
    for (std::size_t i = 0; i < place->story->chapters.size(); ++i)
        chapters[std::to_string(i + 1)] = ChapterRecord({place->title, place->story, i}, request);
    const StoryPosition bookmark = Bookmark(request, *place);
    // The page has a separate button for a chapter that is for sale.
    const bool isForSale =
        !MustWaitForChapters(request, *place) && AccessTo(request, bookmark) == Access::Locked;
    const bool isGoingOn = IsInProgress(request, *place) && !isForSale;
    const Chapter& next = isGoingOn ? bookmark.GetChapter() : place->GetChapter();
    const Json::Object resume{{"continue_scenario_id", next.scenarioId},
                              {"continue_chapter_id", isGoingOn ? next.id : 0},
                              {"scenario_status_chapter_id", isGoingOn ? next.id : 0}};
    Json::Object reply{{"gstory_info", StoryRecord(*place, request)},
                       {"appeal_text", place->title->CaptionOf(*place->story)},
                       {"chapter_info", chapters},
                       {"continue_info", resume},
                       {"story_chart_list", Series(place->story->id, request.catalogue)}};
    const auto offer = OfferOf(request, place->story->id);
    if (!offer || !offer->IsTimed()) return reply;
    // Readers who have bought the story don't have to wait for its chapters.
    const bool isKept = Owns(request.user, Goods::Story, place->story->id);
    reply["sw_possession_status"] = isKept ? kKept : kToKeep;
    if (MustWaitForChapters(request, *place)) {
        reply["play_limit_info"] = WaitRecord(request, *place);
        reply["chapter_play_limit_info"] = ChapterReleaseOf(request, *place);
    }
    return reply;
});

// Pictures from the story, which its page shows in a row.
const ReplyAddition captures(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto& files = request.catalogue.Read<Json::Object>("captures");
    const Json::Value* its = files.if_contains(std::to_string(request.Number("gstory_id")));
    return its ? Json::Object{{"image_file_list", *its}} : Json::Object();
});

// The web page that explains how the story's chapters open, and how to reach its special endings.
const PageDataProvider explanation("/webview/special_item.php", [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("g"));
    if (!place) return {};
    const auto offer = OfferOf(request, place->story->id);
    const bool isTimed = offer && offer->IsTimed();
    Json::Array endings;
    for (const Chapter& chapter : place->story->chapters)
        if (chapter.requiredLove > 0)
            endings.push_back({{"name", chapter.name}, {"love", chapter.requiredLove}});
    return {{"wait", isTimed ? offer->waitMinutes : 0},
            {"hour", isTimed ? offer->openingHour : 0},
            {"price", isTimed ? offer->chapterPrice : 0},
            {"endings", endings}};
});

const CallHandler restart(CairnConfig::API_TIME_RELASE_CLEAR, [](Request& request) -> Json::Object {
    const int story = request.Number("gstory_id");
    const auto from = request.fields.contains("chapter_id")
                          ? request.catalogue.FindChapter(request.Number("chapter_id"))
                          : std::nullopt;
    const bool isLater = from && from->story->id == story && from->chapterIndex > 0;
    if (isLater && AccessTo(request, *from) != Access::Locked)
        OpenWithoutWait(request, *from);
    else
        EndWait(request.user, story);
    return {{"reset_flag", 1}};
});

const CallHandler favourite(CairnConfig::API_STORY_FAVORITE, [](Request& request) {
    return ToggleMark(request, kFavourites, "gstory_id", [](const Title& title, int id) {
        return std::ranges::count(title.stories, id, &Story::id) > 0;
    });
});

}  // namespace
