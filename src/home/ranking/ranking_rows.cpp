// Creates the rows of the rankings.

#include "home/ranking/ranked_story.h"
#include "home/ranking/ranking_container.h"
#include "home/ranking/texts.h"
#include "interfaces/catalogue.h"
#include "interfaces/storydetail.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log_config.h"
#include "shell/language/translations.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "shell/widgets/rank.h"

namespace {

void FillRating(const Object& row, const RankingDto& ranking) {
    // The sprite takes a share from 0 to 1, so an average of 4 fills 0.8 of it.
    row.Child("Rating/Filled")->Get<Sprite>()->SetFill(static_cast<float>(ranking.ratingAverage) / 5);
    SetText(row, "Num", fmt::format(Message::ReviewCount, ranking.ratingCount));
}

}  // namespace

// `place` counts from 0 in `summary.rows`. Titles branch off first, because the rest of the method
// needs a story, which RankedStory finds for a story's or a character's entry.
void RankingContainer::AddRow(const RankedList& summary, std::size_t place) {
    const RankingDto& ranking = summary.rows[place];
    if (ranking.summaryType == RankingDao::SUMMARY_TITLE) return AddTitleRow(summary, place);
    const auto story = RankedStory(ranking);
    // Leaves before the row is created, so an entry without a story adds no empty row to the grid.
    if (!story) return;
    const bool isChara = ranking.summaryType == RankingDao::SUMMARY_CHARA;
    Object& row = CreateRowWithRank(summary, place);
    // A character's row has the character's name, but its title, caption, pictures and tap all
    // belong to the story found above.
    SetText(row, "Name", isChara ? MasterDao::MCharaDao()->GetDto(ranking.id)->name : story->story->name);
    SetText(row, "TitleName", fmt::format(Message::RankingTitleText, story->title->name));
    SetText(row, "CaptionLabel", RankingTabDao::Rankings().GetStoryCaption(story->story->gstoryId));
    SetShown(row, "NewBand", !isChara && story->story->newStoryFlag);
    LoadPictures(row, *story);
    // Copies the id into the handler, since `story` ends with this call and the tap comes later.
    row.Get<Button>()->tap.Add([this, id = story->story->gstoryId] { ShowPopupStoryDetail(id); });
}

void RankingContainer::AddTitleRow(const RankedList& summary, std::size_t place) {
    const auto title = MasterDao::MTitleDao()->GetDto(summary.rows[place].id);
    if (!title) return;
    Object& row = CreateRowWithRank(summary, place);
    SetText(row, "Name", title->name);
    SetText(row, "CaptionLabel", MTranslateDao::TitleCaption(*title));
    ShowJacket(*row.Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
    row.Get<Button>()->tap.Add([id = title->titleId] { Titles::OpenPage(id); });
}

// Creates a row with its rank. Entries that can't be shown keep their rank, so the numbers may have gaps.
Object& RankingContainer::CreateRowWithRank(const RankedList& summary, std::size_t place) {
    Object& row = *Host().Child("BannerBase")->Get<Template>()->Make(&GridOf(summary));
    // Three digits make the order of the names as text match the ranks up to 999: place 6 becomes
    // "007", which sorts before "010".
    row.SetName(fmt::format("{:03}", place + 1));
    ShowRank(row, static_cast<int>(place) + 1);
    FillRating(row, summary.rows[place]);
    return row;
}

// Reads the tabs at the time of the tap to choose the route that is passed on. Title rows open
// their page without this method, so the last branch stands for stories.
void RankingContainer::ShowPopupStoryDetail(int gstoryId) {
    using namespace EventLogConfig;
    const bool isWeek = selectRangeTab_ == RankingDao::RANGE_WEEK;
    if (selectSummaryTab_ == RankingDao::SUMMARY_CHARA)
        StoryDetail::Show(gstoryId, isWeek ? ROUTE_RANKING_WEEK_CHARA_TAB : ROUTE_RANKING_MONTH_CHARA_TAB);
    else
        StoryDetail::Show(gstoryId, isWeek ? ROUTE_RANKING_WEEK_STORY_TAB : ROUTE_RANKING_MONTH_STORY_TAB);
}
