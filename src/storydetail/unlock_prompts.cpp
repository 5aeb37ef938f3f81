/*
 * Opens the prompt that belongs to a story action. Open visits the action with an Opener, whose
 * overload for the held type chooses the screen to show. The Opener carries the `closed` callback
 * for the prompts that take one.
 */
#include "storydetail/unlock_prompts.h"

#include "shell/popups/common_popup_manager.h"
#include "shop/shop.h"
#include "storydetail/popup/sw_score_popup.h"
#include "storydetail/story_detail_dao.h"
#include "storydetail/storydetail.h"
#include "storydetail/video/reward_story_popup.h"

namespace {

using Closed = std::function<void()>;

struct Opener {
    void operator()(const StoryTap::Exchange& item) const {
        // Sets just the id; the count, coupon and delivery item keep the defaults of ExchangeItem.
        StoryDetail::ShowExchange({item.itemId}, closed);
    }
    void operator()(const StoryTap::ExchangeStory& story) const {
        StoryDetail::ShowStoryExchange(story.gstoryId, closed);
    }
    void operator()(const StoryTap::ReleaseEarly& chapter) const {
        StoryDetail::ShowEarlyRelease(chapter.gstoryId, chapter.chapterId, closed);
    }
    void operator()(const StoryTap::WatchVideo& video) const {
        // Looked up before the next popup opens, because Data() follows the popup on top.
        const auto& info = StoryDetailDao::Data().gstoryInfo;
        const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/RewardPopup", closed);
        popup->Get<RewardStoryPopup>()->ShowPopupRewardReleaseItemTypeStory(
            video, info ? info->playMode : E_PlayMode::normal);
    }
    void operator()(const StoryTap::ScoreNotice& chapter) const {
        CommonPopupManager::ShowPopup<SwScorePopup>("Prefabs/Popup/SwScoreNoticePopup")
            ->ShowSwStoryNotice(chapter);
    }
    void operator()(const StoryTap::OpenBundle& bundle) const { Shop::ShowBundle(bundle.bundleId, closed); }
    // Takes every action without an overload above, which std::visit needs in order to compile.
    // Such an action opens nothing, and `closed` isn't called.
    void operator()(const auto&) const {}

    Closed closed;
};

}  // namespace

void UnlockPrompts::Open(const StoryAction& action, std::function<void()> closed) {
    std::visit(Opener{std::move(closed)}, action);
}
