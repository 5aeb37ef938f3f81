/*
 * Works out whether a reader can open a chapter and why, what stories and chapters cost, and when
 * the next chapter of a timed story opens. OfferOf supplies the terms of sale, and AccessTo
 * combines them with what the reader owns, their plan, their ticket and the wait. Each story has
 * at most one saved wait: StartWait and OpenWithoutWait write it, CurrentWait reads it, and
 * TakeNewlyOpenedChapters marks it as told once it is over.
 */
#include "sample/server/stories/offers.h"

#include "core/json/number.h"
#include "sample/records/id_ranges.h"
#include "sample/server/readers/plans.h"
#include "sample/server/stories/endings.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/reading_tickets.h"
#include "sample/server/stories/sale.h"

namespace {

using namespace Sample;

constexpr char kWaits[] = "waits";           // story -> the wait for its next chapter; see WaitFor
constexpr char kOpenToday[] = "open_today";  // chapter -> day on which it is open
constexpr char kNoWait[] = "0000-00-00 00:00:00";

// Also saves the chapter before it, so that the right chapter is still found if the author inserts others.
Json::Object WaitFor(const StoryPosition& next, DateTime opens) {
    // The first chapter has none before it and gets 0 as "after". "chapter" is the index to fall
    // back on when CurrentWait can't find the chapter before.
    return {{"chapter", next.chapterIndex},
            {"after", next.chapterIndex == 0 ? 0 : next.story->chapters[next.chapterIndex - 1].scenarioId},
            {"opens", opens.time_since_epoch().count()}};
}

bool IsOpenToday(const Request& request, const StoryPosition& place) {
    // The saved day is compared with today's, so an entry lapses when the date changes, without
    // being deleted.
    const Json::Value* day =
        StatePart(request.user, kOpenToday).if_contains(std::to_string(place.GetChapter().id));
    return day && day->is_string() && day->get_string() == Dates::DayText(request.now);
}

std::string NameOf(const StoryPosition& place, bool isWhole) {
    return isWhole ? place.story->name : fmt::format("{} {}", place.story->name, place.GetChapter().name);
}

Access WayWithoutTicket(const Request& request, const StoryPosition& place) {
    const auto offer = OfferOf(request, place.story->id);
    if (!offer) return Access::Open;
    // Comes before the checks for free and opened chapters, because GiveChapter needs the answer
    // Bought for a chapter that is also open for another reason.
    if (Owns(request.user, Goods::Story, place.story->id) ||
        Owns(request.user, Goods::Chapter, place.GetChapter().id))
        return Access::Bought;
    const int number = static_cast<int>(place.chapterIndex) + 1;
    // Trial and free chapters overlap and don't add up: 2 trial and 3 free chapters open the first
    // 3.
    if (number <= std::max(offer->trialChapters, offer->freeChapters) || IsOpenToday(request, place))
        return Access::Open;
    if (!offer->IsTimed()) return Access::Locked;
    const auto wait = CurrentWait(request, place);
    // The number of chapters open so far. While the reader waits for index 3 it is 3, so indexes 0
    // to 2 are open; once the wait is over it is 4. Without a wait only the first chapter is open.
    const std::size_t open = !wait ? 1 : wait->chapterIndex + (wait->IsOver(request.now) ? 1 : 0);
    return place.chapterIndex < open ? Access::Open : Access::Locked;
}

}  // namespace

namespace Sample {

std::optional<Offer> OfferOf(const Request& request, int story) {
    const auto& offers = request.catalogue.Read<std::vector<Offer>>("offers");
    const auto found = std::ranges::find(offers, story, &Offer::storyId);
    if (found == offers.end()) return std::nullopt;
    Offer offer = *found;
    // A regular price above 0 means that `price` is reduced. When the sale ends for this reader, a
    // price of 300 with a regular price of 500 becomes 500, and the regular price becomes 0, so
    // the copy no longer looks reduced. The catalogue's offer stays as it is.
    if (offer.regularPrice > 0 && EndFor(request, SaleOf(request)) <= request.now)
        offer.price = std::exchange(offer.regularPrice, 0);
    return offer;
}

int ItemIdOf(const StoryPosition& place, bool isWhole) {
    return isWhole ? IdRanges::kStoryItemOffset + place.story->id
                   : IdRanges::ChapterItemId(place.GetChapter().id);
}

std::optional<Item> FindItem(const Request& request, int itemId) {
    // The number range of the id tells stories from chapters. For a whole story the id is the same
    // at every chapter, so the first one matches and `place` points to it.
    const bool isWhole = itemId < IdRanges::kChapterItemOffset;
    for (const Title& title : request.catalogue.Titles()) {
        for (const Story& story : title.stories) {
            for (std::size_t i = 0; i < story.chapters.size(); ++i) {
                const StoryPosition place{&title, &story, i};
                if (ItemIdOf(place, isWhole) != itemId) continue;
                const auto offer = OfferOf(request, story.id);
                if (!offer) return std::nullopt;
                return Item{place, isWhole, isWhole ? offer->price : offer->chapterPrice,
                            NameOf(place, isWhole)};
            }
        }
    }
    return std::nullopt;
}

Access AccessTo(const Request& request, const StoryPosition& place) {
    // The order sets what wins. An ending that is out of reach stays locked whatever else the
    // reader has, and for a prize only winning it counts. Plan and ticket come last, so a chapter
    // that is open or bought anyway isn't reported as depending on them.
    if (!CanReachChapter(request, place)) return Access::Locked;
    // Plans and tickets don't open stories that must be won or earned (prizes.h).
    if (const auto isWon = IsPrizeEarned(request, place.story->id))
        return *isWon ? Access::Open : Access::Locked;
    const Access way = WayWithoutTicket(request, place);
    if (way != Access::Locked) return way;
    const auto offer = OfferOf(request, place.story->id);
    if (offer && offer->isForMembers && HasPlan(request)) return Access::ByPlan;
    return HasTicketFor(request, place) ? Access::ByTicket : Access::Locked;
}

bool MustWaitForChapters(const Request& request, const StoryPosition& story) {
    const auto offer = OfferOf(request, story.story->id);
    // Only owning the whole story ends the waiting; single chapters that were bought don't.
    return offer && offer->IsTimed() && !Owns(request.user, Goods::Story, story.story->id) &&
           !HasTicketFor(request, story);
}

int PriceOf(const Request& request, const StoryPosition& story, PriceScope scope) {
    const auto offer = OfferOf(request, story.story->id);
    const bool isLeft = scope == PriceScope::NotOwned;
    if (!offer || (isLeft && Owns(request.user, Goods::Story, story.story->id))) return 0;
    // A story sold whole has its full price, even if the reader owns some of its chapters.
    if (offer->IsSoldWhole()) return offer->price;
    int point = 0;
    // With 10 chapters, the first sold at index 3 and 60 points each, the sum is 420. If the
    // reader owns two of those seven, NotOwned gives 300.
    for (std::size_t i = offer->FirstSoldIndex(); i < story.story->chapters.size(); ++i)
        if (!isLeft || !Owns(request.user, Goods::Chapter, story.story->chapters[i].id))
            point += offer->chapterPrice;
    return point;
}

void GiveChapter(Request& request, const StoryPosition& bought) {
    // Must be saved before the loop, which asks AccessTo about this chapter too and stops at the
    // first one that isn't Bought.
    SetOwned(request.user, Goods::Chapter, bought.GetChapter().id);
    const auto offer = OfferOf(request, bought.story->id);
    StoryPosition place = bought;
    for (place.chapterIndex = offer ? offer->FirstSoldIndex() : 0;
         place.chapterIndex < place.story->chapters.size(); ++place.chapterIndex)
        if (AccessTo(request, place) != Access::Bought) return;
    SetOwned(request.user, Goods::Story, place.story->id);
}

void OpenToday(Request& request, const StoryPosition& place) {
    StatePart(request.user, kOpenToday)[std::to_string(place.GetChapter().id)] = Dates::DayText(request.now);
}

std::optional<ChapterWait> CurrentWait(const Request& request, const StoryPosition& story) {
    const Json::Value* wait = StatePart(request.user, kWaits).if_contains(std::to_string(story.story->id));
    if (!wait) return std::nullopt;
    const Json::Object& known = wait->get_object();
    const auto& chapters = story.story->chapters;
    // Finding the chapter before keeps the wait in place when others are inserted. If that chapter
    // moves from index 2 to 3, the result is 4 instead of the saved 3. The result can equal the
    // number of chapters, so check it before using it as an index.
    const auto before = std::ranges::find(chapters, Json::NumberIn(known, "after"), &Chapter::scenarioId);
    return ChapterWait{before == chapters.end() ? known.at("chapter").to_number<std::size_t>()
                                                : static_cast<std::size_t>(before - chapters.begin()) + 1,
                       DateTime(std::chrono::seconds(known.at("opens").to_number<std::int64_t>()))};
}

void StartWait(Request& request, const StoryPosition& next) {
    const auto known = CurrentWait(request, next);
    // A chapter was read again, so the wait doesn't restart.
    if (known && known->chapterIndex == next.chapterIndex) return;
    const auto offer = OfferOf(request, next.story->id);
    const DateTime opens = offer ? offer->NextOpening(request.now) : request.now;
    // Replaces the story's earlier wait. The new entry has no "told", so the chapter will be
    // announced once it opens.
    StatePart(request.user, kWaits)[std::to_string(next.story->id)] = WaitFor(next, opens);
}

Json::Object WaitRecord(const Request& request, const StoryPosition& story) {
    const auto wait = CurrentWait(request, story);
    const auto& chapters = story.story->chapters;
    // Without a usable wait, the record describes the first chapter, with 0 as next_chapter_id and
    // kNoWait as the time. The story needs at least one chapter.
    const bool isWaiting = wait && wait->chapterIndex < chapters.size();
    const Chapter& next = chapters[isWaiting ? wait->chapterIndex : 0];
    return {{"first_scenario_id", chapters.front().scenarioId},
            {"next_release_time", isWaiting ? Dates::Text(wait->opens) : kNoWait},
            {"now_time", Dates::Text(request.now)},
            {"next_chapter_id", isWaiting ? next.id : 0},
            {"chapter_name", next.name},
            {"next_scenario_id", next.scenarioId},
            {"now_chapter_no", isWaiting ? wait->chapterIndex + 1 : 1},
            {"next_chapter_story_type", 0},
            {"all_chapter_no", chapters.size()},
            {"play_limit_time", 0}};
}

// This doesn't open anything: without an entry, the wait of a timed story only gives access to its
// first chapter.
void EndWait(User& user, int story) { StatePart(user, kWaits).erase(std::to_string(story)); }

void OpenWithoutWait(Request& request, const StoryPosition& chapter) {
    // A wait that ends now is already over, so this chapter and those before it are open at once.
    // "told" keeps TakeNewlyOpenedChapters from returning it.
    Json::Object wait = WaitFor(chapter, request.now);
    wait["told"] = true;
    StatePart(request.user, kWaits)[std::to_string(chapter.story->id)] = std::move(wait);
}

bool PayForRelease(Request& request, const StoryPosition& chapter, const Offer& offer) {
    // Payment comes first, so nothing has changed if it fails. GiveChapter then makes the chapter
    // the reader's own, and the wait moves on to it.
    if (!Pay(request, Currency::Point, offer.chapterPrice, NameOf(chapter, false), PaymentPurpose::Reading))
        return false;
    GiveChapter(request, chapter);
    OpenWithoutWait(request, chapter);
    return true;
}

std::vector<StoryPosition> TakeNewlyOpenedChapters(Request& request) {
    std::vector<StoryPosition> opened;
    for (auto& [story, wait] : StatePart(request.user, kWaits)) {
        auto place = request.catalogue.FindStory(std::stoi(std::string(story)));
        // Waits of stories that have left the catalogue are skipped but kept.
        const auto known = place ? CurrentWait(request, *place) : std::nullopt;
        if (!known || !known->IsOver(request.now) || known->chapterIndex >= place->story->chapters.size())
            continue;
        place->chapterIndex = known->chapterIndex;
        // emplace doesn't replace an existing "told" and then returns false, so a chapter is
        // returned only the first time. This runs only after the wait is over, or the announcement
        // would be lost. Entries are changed but not removed, which would disturb the loop.
        const bool isNew = wait.get_object().emplace("told", true).second;
        if (isNew) opened.push_back(*place);
    }
    return opened;
}

}  // namespace Sample
