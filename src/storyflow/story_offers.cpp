#include "storyflow/story_offers.h"

#include "core/storage/session_data.h"
#include "doors/story_end.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

std::vector<StoryOffer>& Offers() { return SessionData::Edit(STORY_END).offers; }

bool IsPanel(StoryOffer offer) { return offer != StoryOffer::NextPart && offer != StoryOffer::Wait; }

}  // namespace

// Numbers that no offer is about stay as the chapter's start has left them: the server hears them.
void StoryFlow::End(const StoryEnd& end) {
    const auto hasAny = [&end](std::initializer_list<StoryOffer> offers) {
        return std::ranges::find_first_of(end.offers, offers) != end.offers.end();
    };
    StoryEnd& kept = SessionData::Edit(STORY_END);
    kept.offers.insert(kept.offers.end(), end.offers.begin(), end.offers.end());
    kept.storyName = end.storyName;
    if (hasAny({StoryOffer::NextChapter, StoryOffer::Purchase, StoryOffer::NextPart, StoryOffer::Wait})) {
        kept.chapterId = end.chapterId;
        kept.nextChapterId = end.nextChapterId;
    }
    if (hasAny({StoryOffer::NextStory, StoryOffer::NextPart, StoryOffer::Wait}))
        kept.nextGstoryId = end.nextGstoryId;
    // A beginner's ticket reads on there, too.
    if (hasAny({StoryOffer::NextStory, StoryOffer::Wait}) || User().beginnerTicketData)
        SessionData::Set(SCENARIO_ID, end.nextScenarioId);
}

// Without a next scenario it is the one that was open: a ticket reads on there.
StoryEnd StoryFlow::Ended() {
    StoryEnd end = SessionData::Get(STORY_END);
    end.nextScenarioId = SessionData::Get(SCENARIO_ID);
    return end;
}

int StoryFlow::TakeNextStory() { return std::exchange(SessionData::Edit(STORY_END).nextGstoryId, 0); }

void StoryFlow::AddOffer(StoryOffer offer) { Offers().push_back(offer); }
bool StoryFlow::HasOffer(StoryOffer offer) { return std::ranges::count(Offers(), offer) > 0; }
bool StoryFlow::TakeOffer(StoryOffer offer) { return std::erase(Offers(), offer) > 0; }

bool StoryFlow::HasPanels() { return std::ranges::any_of(Offers(), IsPanel); }
void StoryFlow::ClearPopupSession() { std::erase_if(Offers(), IsPanel); }

void StoryFlow::ForgetLastEnd() {
    const bool isRatingAsked = TakeOffer(StoryOffer::StoreRating);
    SessionData::Delete(STORY_END);
    if (isRatingAsked) AddOffer(StoryOffer::StoreRating);
}
