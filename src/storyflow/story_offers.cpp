/*
 * Keeps the end of the last chapter as one StoryEnd in the session, with its offers as a list.
 * SetStoryEnd merges a new end into it, and the other functions query or change the stored one.
 * The list may hold an offer twice, so TakeOffer erases every copy.
 */
#include "storyflow/story_offers.h"

#include "core/storage/session_data.h"
#include "interfaces/story_end.h"

using namespace SessionDataKey;

namespace {

std::vector<StoryOffer>& Offers() { return SessionData::Edit(STORY_END).offers; }

bool IsPanel(StoryOffer offer) { return offer != StoryOffer::NextPart && offer != StoryOffer::Wait; }

bool IsAboutChapters(StoryOffer offer) {
    using enum StoryOffer;
    return offer == NextChapter || offer == Purchase || offer == NextPart || offer == Wait;
}

}  // namespace

// Stores what follows a chapter. If no offer is about chapters, the stored chapter ids stay, because later
// requests send them.
void StoryFlow::SetStoryEnd(StoryEnd end) {
    StoryEnd& kept = SessionData::Edit(STORY_END);
    // Also true for an end without offers, so the stored chapter ids survive it.
    if (std::ranges::none_of(end.offers, IsAboutChapters)) {
        end.chapterId = kept.chapterId;
        end.nextChapterId = kept.nextChapterId;
    }
    // Old offers that weren't taken stay, behind the new ones. This must precede the move, which
    // overwrites them.
    end.offers.insert(end.offers.end(), kept.offers.begin(), kept.offers.end());
    kept = std::move(end);
}

StoryEnd StoryFlow::LastStoryEnd() { return SessionData::Get(STORY_END); }

int StoryFlow::TakeNextStoryId() { return std::exchange(SessionData::Edit(STORY_END).nextGstoryId, 0); }

void StoryFlow::AddOffer(StoryOffer offer) { Offers().push_back(offer); }
bool StoryFlow::HasOffer(StoryOffer offer) { return std::ranges::count(Offers(), offer) > 0; }
bool StoryFlow::TakeOffer(StoryOffer offer) { return std::erase(Offers(), offer) > 0; }

bool StoryFlow::HasPanels() { return std::ranges::any_of(Offers(), IsPanel); }
void StoryFlow::ClearPopupSession() { std::erase_if(Offers(), IsPanel); }

void StoryFlow::ForgetLastEnd() {
    // Must be read before Delete, which drops the offers with the rest.
    const bool isRatingAsked = TakeOffer(StoryOffer::StoreRating);
    SessionData::Delete(STORY_END);
    if (isRatingAsked) AddOffer(StoryOffer::StoreRating);
}
