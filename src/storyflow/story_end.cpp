/*
 * Keeps the result of a chapter in session data for the screens that follow it. End turns on a
 * flag for each offer and stores the ids that go with it; the Has methods look at the flags, and
 * the Take methods also reset what they read. All flags are in one table, indexed by StoryOffer.
 * The clearing methods work on slices of it, so its order decides what they reset.
 */
#include "storyflow/story_end.h"

#include "core/storage/session_data.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

constexpr int kOn = 1, kOff = 0;

constexpr SessionKey<int> kFlags[] = {STORE_REVIEW_POPUP_FLAG,  // in the order of StoryOffer
                                      REVIEW_POPUP_FLAG,
                                      RECOMMEND_POPUP_FLAG,
                                      NEXT_POPUP_FLAG,
                                      GSTORY_POPUP_FLAG,
                                      FREE_GSTORY_POPUP_FLAG,
                                      STORY_RECOMMEND_POPUP_FLAG,
                                      NEXT_CHAPTER_PLAY_POPUP_FLAG,
                                      SERIAL_STORY_FLAG,
                                      PLAY_LIMIT_POPUP_FLAG};
// Indexes 0 to 7 are panels; SERIAL_STORY_FLAG and PLAY_LIMIT_POPUP_FLAG, at 8 and 9, are not. A
// new panel flag must go before them and raise this number.
constexpr std::size_t kPanels = 8;  // the first ones

SessionKey<int> FlagOf(StoryOffer offer) { return kFlags[static_cast<std::size_t>(offer)]; }

void Forget(std::span<const SessionKey<int>> flags) {
    for (const SessionKey<int> flag : flags) SessionData::Set(flag, kOff);
}

}  // namespace

void StoryFlow::End(const StoryEnd& end) {
    const auto hasAny = [&end](std::initializer_list<StoryOffer> offers) {
        return std::ranges::find_first_of(end.offers, offers) != end.offers.end();
    };
    // Resets only the last two flags. Panel flags that are still on stay on, so the offers of
    // several ends add up until they are taken or cleared.
    Forget(std::span(kFlags).subspan(kPanels));
    for (const StoryOffer offer : end.offers) AddOffer(offer);
    // From here on, values are written only for certain offers; otherwise what an earlier end
    // stored stays in the session.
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

// The offers aren't filled in; ask HasOffer for them. The story id comes from RECOMMEND_GSTORY_ID,
// which End writes only for NextStory or Recommendations.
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
    const auto isOn = [](SessionKey<int> flag) { return SessionData::Get(flag) == kOn; };
    return std::ranges::any_of(std::span(kFlags).first(kPanels), isOn);
}
void StoryFlow::ClearPopupSession() { Forget(std::span(kFlags).first(kPanels)); }

void StoryFlow::ForgetOffers() {
    Forget(kFlags);
    // Called for its side effect: the next story's id is dropped, too.
    TakeNextStory();
}

void StoryFlow::ForgetOffersOfLastStory() {
    // Skips index 0, STORE_REVIEW_POPUP_FLAG, so a pending store rating survives.
    Forget(std::span(kFlags).subspan(1));
    TakeNextStory();
}
