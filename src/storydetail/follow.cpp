// What the buttons for a story do, in whatever list, popup or panel they stand. A new kind of action doesn't
// compile until it is said here what it does.

#include "doors/shop.h"
#include "doors/storydetail.h"
#include "shell/calls/event_log.h"
#include "shell/popups/closing.h"
#include "shell/web/outside.h"
#include "storydetail/offers.h"
#include "storydetail/popup/start.h"
#include "storydetail/video/reward_story_popup.h"

using namespace StoryDetail;

namespace {

using Visit = const StoryVisit&;

void Open(StoryTap::Exchange item, Visit, const Closed& closed) { ShowExchange({item.itemId}, closed); }
void Open(StoryTap::ExchangeStory story, Visit, const Closed& closed) {
    ShowStoryExchange(story.gstoryId, closed);
}
void Open(StoryTap::OpenBundle bundle, Visit, const Closed& closed) {
    Shop::ShowBundle(bundle.bundleId, closed);
}
void Open(StoryTap::ReleaseEarly release, Visit visit, const Closed& closed) {
    ShowEarlyRelease(visit.gstoryId, release.chapterId, closed);
}
void Open(StoryTap::WatchVideo video, Visit visit, const Closed& closed) {
    CommonPopupManager::ShowPopup<RewardStoryPopup>("Prefabs/Popup/RewardPopup", closed)
        ->ShowPopupRewardReleaseItemTypeStory(video, visit);
}

// Ends when what it opens is closed.
template <class Offer>
Task<bool> Do(Offer offer, StoryVisit visit) {
    if (visit.route) EventLogDao::SetExchageRoute(*visit.route);
    const Closing closing;
    Open(offer, visit, closing.Note());
    co_await closing.Wait();
    co_return false;
}

Task<bool> Do(StoryTap::Nothing, StoryVisit) { co_return false; }

Task<bool> Do(StoryTap::OpenWebStory story, StoryVisit) {
    co_await WebPages::OpenOutside(story.url);
    co_return false;
}

Task<bool> Do(StoryTap::GoOn, StoryVisit visit) {
    StoryFlow::GoOn(std::move(visit));
    co_return true;
}

Task<bool> Do(StoryTap::Start start, StoryVisit visit) {
    visit.scenarioId = start.scenarioId;
    visit.chapterStoryType = start.chapterStoryType;
    StoryFlow::Begin(visit);
    co_return true;
}

Task<bool> Do(StoryTap::Restart start, StoryVisit visit) {
    const bool isSure = co_await AskToRestart(visit.gstoryId, start.chapterId);
    if (isSure) co_await Do(StoryTap::Start{start.scenarioId}, visit);
    co_return isSure;
}

}  // namespace

Task<bool> StoryDetail::Follow(StoryAction action, StoryVisit visit) {
    return std::visit([&visit](const auto& each) { return Do(each, visit); }, action);
}
