// How stories are sold: as a whole, by the chapter, or with chapters that open over time, which means after a
// wait or at an hour of the day. Stories without an offer are free.
#pragma once

#include "sample/records/offer.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

std::optional<Offer> OfferOf(const Request& request, int story);

// A story or a chapter that is sold for points.
struct Item {
    StoryPosition place;
    bool isWhole;  // the whole story, not one chapter
    int price;
    std::string name;
};
int ItemIdOf(const StoryPosition& place, bool isWhole);  // id for selling the whole story or this chapter
std::optional<Item> FindItem(const Request& request, int itemId);

// Whether and why the reader can read a chapter now. ByPlan, ByTicket: only while the plan or ticket is
// valid.
enum class Access { Open, Bought, ByPlan, ByTicket, Locked };
Access AccessTo(const Request& request, const StoryPosition& place);
// Whether the reader has to wait for the story's chapters. False if they have bought it or have a ticket.
bool MustWaitForChapters(const Request& request, const StoryPosition& story);

enum class PriceScope { All, NotOwned };
// The price of a story or, if it is only sold by the chapter, the sum of its chapters' prices.
int PriceOf(const Request& request, const StoryPosition& story, PriceScope scope);

// Gives the reader a chapter. When they own all chapters that cost something, they own the story.
void GiveChapter(Request& request, const StoryPosition& bought);

void OpenToday(Request& request, const StoryPosition& place);  // opens the chapter until midnight

// In a story whose chapters open over time: the chapter that opens next, and when.
struct ChapterWait {
    std::size_t chapterIndex = 0;
    DateTime opens;
    bool IsOver(DateTime now) const { return opens <= now; }
};
// Returns nothing if no wait was started.
std::optional<ChapterWait> CurrentWait(const Request& request, const StoryPosition& story);
Json::Object WaitRecord(const Request& request, const StoryPosition& story);  // the wait in the app's format
void StartWait(Request& request, const StoryPosition& next);
void EndWait(User& user, int story);
// Opens this chapter at once, without an announcement by the app.
void OpenWithoutWait(Request& request, const StoryPosition& chapter);
// Opens a chapter early and for good, for points. False if the reader has too few.
[[nodiscard]] bool PayForRelease(Request& request, const StoryPosition& chapter, const Offer& offer);
// Returns the chapters that have opened, each only once.
std::vector<StoryPosition> TakeNewlyOpenedChapters(Request& request);

}  // namespace Sample
