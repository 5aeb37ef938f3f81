#include "storydetail/series/main_chart_story_popup.h"

#include "platform/scene/types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log.h"
#include "state/user/user_dao.h"
#include "storydetail/popup/story_detail_popup.h"

void MainChartStoryPopup::ShowStoryDetailPopup(int storyId, int rootStoryId) {
    rootGstoryId = rootStoryId;
    Load(storyId);
}

void MainChartStoryPopup::Redisplay(int story) {
    isUpdatePurchased |= User().isGstoryPurchase(story);
    StoryPopup::Redisplay(story);
}

std::string MainChartStoryPopup::EventParams() const {
    return fmt::format("|story={}|rootStory={}|", gstoryId, rootGstoryId);
}

const char* MainChartStoryPopup::Route() const { return EventLogConfig::ROUTE_STORY_DETAIL_SIMPLE_POPUP; }

void MainChartStoryPopup::Arrange(bool /*isToStart*/) {
    Section("CaptionPanel").Get<Table>()->Reposition();
    Sections().Get<Table>()->Reposition();
    FitSheet();
}

void MainChartStoryPopup::OnCloseButton() {
    StoryPopup::OnCloseButton();
    auto* below = Object::FindFirst<StoryDetailPopup>();
    if (!below) return;
    below->TakeFavorites(*this);
    if (std::exchange(isUpdatePurchased, false)) below->Redisplay(rootGstoryId);
}

static const auto type = ComponentType<MainChartStoryPopup>("MainChartStoryPopup").BasedOn<StoryPopup>();
