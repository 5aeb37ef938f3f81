#include "storyflow/story_offers.h"

#include "core/storage/session_data.h"
#include "doors/story_end.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

constexpr int kOn = 1, kOff = 0;

struct Entry {
    StoryOffer offer;
    SessionKey<int> flag;
    enum { Panel, Serial } kind;
};
constexpr Entry kOffers[] = {
    {StoryOffer::StoreRating, STORE_REVIEW_POPUP_FLAG, Entry::Panel},
    {StoryOffer::Stars, REVIEW_POPUP_FLAG, Entry::Panel},
    {StoryOffer::Recommendations, RECOMMEND_POPUP_FLAG, Entry::Panel},
    {StoryOffer::NextStory, NEXT_POPUP_FLAG, Entry::Panel},
    {StoryOffer::Purchase, GSTORY_POPUP_FLAG, Entry::Panel},
    {StoryOffer::FreeStories, FREE_GSTORY_POPUP_FLAG, Entry::Panel},
    {StoryOffer::Pages, STORY_RECOMMEND_POPUP_FLAG, Entry::Panel},
    {StoryOffer::NextChapter, NEXT_CHAPTER_PLAY_POPUP_FLAG, Entry::Panel},
    {StoryOffer::NextPart, SERIAL_STORY_FLAG, Entry::Serial},
    {StoryOffer::Wait, PLAY_LIMIT_POPUP_FLAG, Entry::Serial},
};

SessionKey<int> FlagOf(StoryOffer offer) { return std::ranges::find(kOffers, offer, &Entry::offer)->flag; }

bool IsPanel(const Entry& entry) { return entry.kind == Entry::Panel; }
bool IsOfStory(const Entry& entry) { return entry.offer != StoryOffer::StoreRating; }

void Forget(bool (*isMeant)(const Entry&)) {
    for (const Entry& entry : kOffers)
        if (isMeant(entry)) SessionData::Set(entry.flag, kOff);
}

}  // namespace

void StoryFlow::End(const StoryEnd& end) {
    const auto hasAny = [&end](std::initializer_list<StoryOffer> offers) {
        return std::ranges::find_first_of(end.offers, offers) != end.offers.end();
    };
    for (const StoryOffer offer : end.offers) AddOffer(offer);
    if (hasAny({StoryOffer::Stars})) SessionData::Set(REVIEW_GSTORY_ID, end.gstoryId);
    if (hasAny({StoryOffer::NextStory, StoryOffer::Recommendations}))
        SessionData::Set(RECOMMEND_GSTORY_ID, end.gstoryId);
    if (hasAny({StoryOffer::NextChapter})) SessionData::Set(STORY_NAME, end.storyName);
    if (hasAny({StoryOffer::NextChapter, StoryOffer::Purchase, StoryOffer::NextPart, StoryOffer::Wait})) {
        SessionData::Set(CHAPTER_ID, end.chapterId);
        SessionData::Set(NEXT_CHAPTER_ID, end.nextChapterId);
    }
    if (hasAny({StoryOffer::NextStory, StoryOffer::NextPart, StoryOffer::Wait}))
        SessionData::Set(NEXT_GSTORY_ID, end.nextGstoryId);
    // A beginner's ticket reads on there, too.
    if (hasAny({StoryOffer::NextStory, StoryOffer::Wait}) || User().beginnerTicketData)
        SessionData::Set(SCENARIO_ID, end.nextScenarioId);
}

StoryEnd StoryFlow::Ended() {
    return {.gstoryId = SessionData::Get(RECOMMEND_GSTORY_ID),
            .storyName = SessionData::Get(STORY_NAME),
            .chapterId = SessionData::Get(CHAPTER_ID),
            .nextChapterId = SessionData::Get(NEXT_CHAPTER_ID),
            .nextGstoryId = SessionData::Get(NEXT_GSTORY_ID),
            .nextScenarioId = SessionData::Get(SCENARIO_ID)};
}

int StoryFlow::TakeNextStory() { return SessionData::Take(NEXT_GSTORY_ID); }
int StoryFlow::StoryToRate() { return SessionData::Get(REVIEW_GSTORY_ID); }
void StoryFlow::NoteRating() { SessionData::Set(REVIEW_GSTORY_ID, 0); }

void StoryFlow::AddOffer(StoryOffer offer) { SessionData::Set(FlagOf(offer), kOn); }
bool StoryFlow::HasOffer(StoryOffer offer) { return SessionData::Get(FlagOf(offer)) == kOn; }
bool StoryFlow::TakeOffer(StoryOffer offer) { return SessionData::Take(FlagOf(offer)) == kOn; }

bool StoryFlow::HasPanels() {
    return std::ranges::any_of(
        kOffers, [](const Entry& entry) { return IsPanel(entry) && StoryFlow::HasOffer(entry.offer); });
}
void StoryFlow::ClearPopupSession() { Forget(IsPanel); }

void StoryFlow::ForgetOffers() {
    ForgetOffersOfLastStory();
    TakeOffer(StoryOffer::StoreRating);
}

void StoryFlow::ForgetOffersOfLastStory() {
    Forget(IsOfStory);
    TakeNextStory();
}
