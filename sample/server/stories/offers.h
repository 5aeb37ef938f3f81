// How the stories are sold: whole, by the chapter, or bit by bit over time. A story without an offer is free.
#pragma once

#include "sample/records/offer.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

// What the server sells for points has one number each: that of the story, or of the chapter.
std::optional<Offer> OfferOf(const Request& request, int story);

struct Item {
    StoryPosition place;
    bool isWhole;  // the story, not only the chapter
    int point;
    std::string name;
};
int ItemOf(const StoryPosition& place, bool isWhole);
std::optional<Item> FindItem(const Request& request, int itemId);

// Whether the reader can read a chapter now. By a plan or a ticket: for as long as that runs.
enum class Access { Open, Bought, ByPlan, ByTicket, Locked };
Access AccessTo(const Request& request, const StoryPosition& place);
// The reader waits for its chapters: they haven't bought it, and have no ticket for it.
bool OpensOverTime(const Request& request, const StoryPosition& story);

// What a story costs, whole or by its chapters.
enum class Share { All, Left };  // Left: that the reader hasn't bought yet
int PriceOf(const Request& request, const StoryPosition& story, Share share);

// A reader who has bought each chapter that costs something has bought the story.
void OwnChapter(Request& request, const StoryPosition& bought);

void OpenToday(Request& request, const StoryPosition& place);  // until midnight

// A story that opens bit by bit: the chapter that the reader waits for, and until when.
struct Wait {
    std::size_t chapter = 0;  // in the story's list
    DateTime opens;
    bool IsOver(DateTime now) const { return opens <= now; }
};
std::optional<Wait> WaitOf(const Request& request, const StoryPosition& story);
Json::Object ReleaseOf(const Request& request, const StoryPosition& story);  // ... as the app is told of it
void SetWait(Request& request, const StoryPosition& next);                   // for a chapter
void EndWait(User& user, int story);                                         // begins anew
void GoOnFrom(Request& request, const StoryPosition& chapter);               // ... from a later one, open now
// A chapter that was paid for before its time stays open. False where the points don't suffice.
[[nodiscard]] bool PayForRelease(Request& request, const StoryPosition& chapter, const Offer& offer);
std::vector<StoryPosition> TakeOpened(Request& request);  // what the reader has waited for, each chapter once

}  // namespace Sample
