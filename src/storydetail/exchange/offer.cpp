// The way to what opens a story or a chapter, for a button that says which.

#include "doors/storydetail.h"
#include "shell/popups/common_popup_manager.h"
#include "storydetail/offers.h"
#include "storydetail/story_detail_dao.h"
#include "storydetail/video/reward_story_popup.h"

// Tries the two kinds of exchange first and takes everything else for a video. The offer must be
// one of these three, since std::get throws std::bad_variant_access for any other action.
void StoryDetail::ShowOffer(const StoryAction& offer, Closed closed) {
    if (const auto* item = std::get_if<StoryTap::Exchange>(&offer))
        return ShowExchange({item->itemId}, std::move(closed));
    if (const auto* story = std::get_if<StoryTap::ExchangeStory>(&offer))
        return ShowStoryExchange(story->gstoryId, std::move(closed));
    const auto& info = StoryDetailDao::Data().gstoryInfo;
    // Without loaded story details, the video popup gets the normal play mode.
    CommonPopupManager::ShowPopup<RewardStoryPopup>("Prefabs/Popup/RewardPopup", std::move(closed))
        ->ShowPopupRewardReleaseItemTypeStory(std::get<StoryTap::WatchVideo>(offer),
                                              info ? info->playMode : E_PlayMode::normal);
}
