/*
 * Shows one story as a cell in a popup's list and runs the actions of its buttons. SetData comes
 * first: it stores the story, the route and the session key, which the tap handler, ShowButtons
 * and RunAction read later. ShowButtons runs again whenever a story is added for the reader, so
 * that the buttons match what they have.
 */
#include "bookshelf/notice/popup_story_base.h"

#include "bookshelf/texts.h"
#include "interfaces/storydetail.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "shared/story/story_row.h"
#include "shell/widgets/fill.h"
#include "state/user/reader_events.h"

bool PopupStoryBase::SetData(const Json::Shared<MGstoryDto>& story, const std::string& caption, int index,
                             std::string route, SessionKey<int> sessionKey, POPUP_TYPE popupType,
                             const std::string& releaseDate) {
    // A null story is looked up as id 0, so the one test below covers both a missing story and one
    // that can't be listed. It stands before the first change to the cell.
    const ListedStory listed(story ? story->gstoryId : 0);
    if (!listed) return false;
    storyDto_ = story;
    route_ = std::move(route);
    sessionKey_ = sessionKey;
    // Pads the index to six digits: 12 becomes "000012".
    Host().SetName(fmt::format("{:06}", index));
    FillTexts(Host(), *story);
    SetText(Host(), "CaptionLabel", caption);
    if (story->storyType == MGstoryDao::TYPE_WEB)
        for (const char* part : {"Rating", "RatingCount"}) SetShown(Host(), part, false);
    if (popupType == POPUP_TYPE::NewStoryNotice) ShowReleaseDate(releaseDate);
    LoadPictures(Host(), listed);
    ShowButtons();
    readerEvents->storyAdded.Add(this, [this] { ShowButtons(); });
    Get<Button>()->tap.Set([this] { StoryDetail::Show(storyDto_->gstoryId, route_); });
    Host().SetShown(true);
    return true;
}

void PopupStoryBase::ShowReleaseDate(std::string_view text) const {
    // A text that can't be parsed as a date leaves the row without this note.
    if (const auto date = Dates::Parse(text))
        ShowRowNote(Host(), Dates::Format(Message::NewStoryNoticeReleaseDate, *date));
}

void PopupStoryBase::ShowButtons() {
    RowButtons buttons = RowButtonsInMixedList(*storyDto_, User());
    // Continues where the reader stopped, as stored on the server.
    if (buttons.readButton) buttons.readButton->action = StoryTap::Start{};
    if (buttons.exchangeButton) buttons.exchangeButton->priceBefore = 0;
    FillButtons(Host(), buttons, [this](const StoryAction& action) { Start(RunAction(action)); });
}

// Takes the action by value, because the coroutine can outlast the reference that the button's
// handler received.
Task<> PopupStoryBase::RunAction(StoryAction action) {
    const auto outcome = co_await StoryDetail::RunAction(std::move(action),
                                                         {.gstoryId = storyDto_->gstoryId, .route = route_});
    // Other outcomes leave the session's value as it was.
    if (outcome == StoryDetail::Outcome::ChapterBegins) SessionData::Set(sessionKey_, 1);
}

static const auto type = ComponentType<PopupStoryBase>("PopupStoryBase");
