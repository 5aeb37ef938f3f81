/*
 * Shows another story of a series in a popup over the popup of the root story.
 * ShowStoryDetailPopup stores the root story and the popup behind before it loads. Each Redisplay
 * then notes whether the displayed story is purchased, and OnCloseButton uses that note to decide
 * whether the popup behind must be redrawn.
 */
#include "storydetail/series/main_chart_story_popup.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log.h"
#include "shell/web/web_pages.h"
#include "state/user/user_dao.h"

void MainChartStoryPopup::ShowStoryDetailPopup(int storyId, int rootStoryId, StoryPopup& below) {
    rootGstoryId_ = rootStoryId;
    popupBehind_ = &below;
    Load(storyId);
}

void MainChartStoryPopup::Redisplay(int story) {
    // The flag is only ever turned on here, so a later redisplay can't cancel an update that is
    // still due.
    mustUpdatePopupBehind_ |= User().isGstoryPurchase(story);
    StoryPopup::Redisplay(story);
}

std::string MainChartStoryPopup::EventParams() const {
    return fmt::format("|story={}|rootStory={}|", gstoryId, rootGstoryId_);
}

const char* MainChartStoryPopup::LoggedRoute() const {
    return EventLogConfig::ROUTE_STORY_DETAIL_SIMPLE_POPUP;
}

// Waits until the page is closed. Only then is the story shown.
Task<> MainChartStoryPopup::ShowLandingPage(std::string page) const { return WebPages::OpenAndWait(page); }

bool MainChartStoryPopup::HasStars() const {
    return StoryPopup::HasStars() || mGstoryDto->storyType == MGstoryDao::TYPE_WEB;
}

void MainChartStoryPopup::Arrange(bool /*scrollToStart*/) {
    Section("CaptionPanel").Get<Table>()->Reposition();
    Sections().Get<Table>()->Reposition();
    FitSheet();
}

void MainChartStoryPopup::OnCloseButton() {
    Close();
    // The exchange clears the flag while reading it, so one purchase doesn't cause a second
    // redraw.
    if (popupBehind_ && std::exchange(mustUpdatePopupBehind_, false)) popupBehind_->Redisplay(rootGstoryId_);
}

static const auto type = ComponentType<MainChartStoryPopup>("MainChartStoryPopup").BasedOn<StoryPopup>();
