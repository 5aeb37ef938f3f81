#include "storydetail/series/main_chart_story_popup.h"

#include "platform/scene/types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log.h"
#include "state/user/user_dao.h"

void MainChartStoryPopup::ShowStoryDetailPopup(int storyId, int rootStoryId, StoryPopup& below) {
    rootGstoryId = rootStoryId;
    below_ = &below;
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
    if (!below_) return;
    below_->TakeFavorites(*this);
    if (std::exchange(isUpdatePurchased, false)) below_->Redisplay(rootGstoryId);
}

static const auto type = ComponentType<MainChartStoryPopup>("MainChartStoryPopup").BasedOn<StoryPopup>();
