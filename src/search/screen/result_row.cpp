#include "search/screen/result_row.h"

#include "interfaces/catalogue.h"
#include "interfaces/storydetail.h"
#include "platform/ui/lists/arrangement.h"
#include "search/screen/ui_controller.h"
#include "shared/story/can_be_rated.h"
#include "shared/story/story_row.h"
#include "shell/calls/event_log_config.h"
#include "shell/language/translations.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

namespace SearchTop {
namespace {

struct Texts {
    std::string name, title, caption;
};

void SetTexts(const Object& row, const Texts& texts) {
    const Object& lines = *row.Child("Texts");
    SetText(lines, "Name", texts.name);
    const bool hasDashes = !texts.title.empty() && !UIController::IsInRenewedHome();
    SetText(lines, "Title", hasDashes ? fmt::format("- {} -", texts.title) : texts.title);
    SetShown(lines, "Title", !texts.title.empty());
    SetText(lines, "Caption", texts.caption);
    lines.Get<Table>()->Reposition();
}

void SetRating(const Object& row, const SearchResultDto::Result& result) {
    row.Child("Rating/Filled")->Get<Sprite>()->SetFill(result.rating_avg / 5);
    SetText(row, "RatingCount", fmt::format(Message::ReviewCount, result.total_rating_count));
}

bool FillTitle(const Object& row, const SearchResultDto::Result& result) {
    const auto title = MasterDao::MTitleDao()->GetDto(result.m_title_id);
    if (!title) return false;
    SetTexts(row, {.name = title->name, .caption = MTranslateDao::TitleCaption(*title)});
    ShowJacket(*row.Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
    row.Get<Button>()->tap.Add([id = title->titleId] { Titles::OpenPage(id); });
    return true;
}

// Fills a row with a story or, if `character` is set, with a character and the story that the server chose
// for them. On the new home screen, a character's row names the title that the character belongs to, not the
// story's title.
bool FillStory(const Object& row, const SearchResultDto::Result& result, const MCharaDto* character) {
    ListedStory found(result.m_gstory_id);
    if (character && UIController::IsInRenewedHome())
        found.title = MasterDao::MTitleDao()->GetDto(character->titleId);
    if (!found) return false;
    const MGstoryDto& story = *found.story;
    SetTexts(row,
             {character ? character->name : story.name, found.title->name, character ? "" : result.caption});
    LoadPictures(row, found);
    // The new home screen hides the rating of stories that can't be rated, but not in the rows of characters.
    const bool isRated = character || CanBeRated(story.storyType) || !UIController::IsInRenewedHome();
    SetShown(row, "Rating", isRated);
    SetShown(row, "RatingCount", isRated);
    const char* route = character ? EventLogConfig::ROUTE_SEARCH_TOP_RESULT_CHARA
                                  : EventLogConfig::ROUTE_SEARCH_TOP_RESULT_GSTORY;
    row.Get<Button>()->tap.Add([id = story.gstoryId, route] { StoryDetail::Show(id, route); });
    return true;
}

}  // namespace

bool FillResult(Object& row, const SearchResultDto::Result& result, SearchResultDto::Category category) {
    using enum SearchResultDto::Category;
    SetRating(row, result);
    if (category == title) return FillTitle(row, result);
    if (category == gstory) return FillStory(row, result, nullptr);
    const auto character = MasterDao::MCharaDao()->GetDto(result.m_chara_id);
    return character && FillStory(row, result, character.get());
}

}  // namespace SearchTop
