/*
 * Fills one row of a series list and lets a tap open the row's story in a popup over the current
 * one. CreateMainStorySeries stores the ids and the popup before anything else, because
 * SetButtons, the tap and the button actions read them later. SetButtons runs again at each
 * storyAdded event, so the row follows what the reader gets.
 */
#include "storydetail/series/story_list_detail_container.h"

#include "interfaces/storydetail.h"
#include "shared/story/story_row.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/set_tap_action.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "storydetail/series/main_chart_story_popup.h"
#include "storydetail/texts.h"

bool StoryListDetailContainer::CreateMainStorySeries(int index, const GStoryChartListDto& entry,
                                                     int rootStoryId, StoryPopup& popup) {
    const ListedStory story(entry.mgstoryId);
    // Returns before anything is stored or drawn, so the row stays as it was.
    if (!story) return false;
    rootStoryId_ = rootStoryId;
    popup_ = &popup;
    storyId_ = entry.mgstoryId;
    Host().SetName(fmt::format("{:02}", index));
    FillTexts(Host(), *story.story);
    SetText(Host(), "CaptionLabel", entry.caption);
    LoadPictures(Host(), story);
    SetButtons();
    readerEvents->storyAdded.Add(this, [this] { SetButtons(); });
    // With root story 12, the row of story 12 gets the mark, and the row of story 15 can be
    // tapped.
    const bool isViewed = storyId_ == rootStoryId_;
    SetTextOrHide(Host(), "Selected", isViewed ? Message::StoryChartSelected : "");
    SetTapAction(Host(), !isViewed, [this] { ShowPopupStoryDetail(); });
    return true;
}

// Stories whose chapters open over time show their price only in their own popup.
void StoryListDetailContainer::SetButtons() {
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(storyId_);  // also finds hidden stories
    RowButtons buttons = story->OpensOverTime() ? RowButtons{} : RowButtonsFor(*story, User());
    // Replaces just the exchange button; the other buttons stay as chosen above.
    if (story->storyType == MGstoryDao::TYPE_WEB)
        buttons.exchangeButton =
            RowButton{.label = WebStoryLabel(story->name), .action = StoryTap::OpenWebStory{story->link}};
    FillButtons(Host(), buttons, [this](const StoryAction& action) { Start(RunAction(action)); });
    if (story->HasChoiceSale()) SetText(Host(), "Remaining", Message::SwoonpickSaleText);
}

Task<> StoryListDetailContainer::RunAction(StoryAction action) {
    co_await StoryDetail::RunAction(
        std::move(action),
        {.gstoryId = storyId_, .route = EventLogConfig::ROUTE_STORY_DETAIL_CHART_LIST, .reopensStory = true});
}

void StoryListDetailContainer::ShowPopupStoryDetail() {
    // Passes on the root story, not this row's, because the new popup redraws the popup behind it
    // with that id.
    CommonPopupManager::ShowPopup<MainChartStoryPopup>("Prefabs/Popup/MainChartStoryPopup")
        ->ShowStoryDetailPopup(storyId_, rootStoryId_, *popup_);
}
