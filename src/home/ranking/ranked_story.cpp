/*
 * Maps a character's id to a story first; other entries carry the story's id themselves.
 */
#include "home/ranking/ranked_story.h"

std::optional<ListedStory> RankedStory(const RankingDto& ranking) {
    const bool isChara = ranking.summaryType == RankingDao::SUMMARY_CHARA;
    const auto chara = isChara ? MasterDao::MCharaDao()->GetDto(ranking.id) : nullptr;
    if (isChara && !chara) return std::nullopt;
    ListedStory story(isChara ? RankingTabDao::Rankings().GetCharaStory(ranking.id) : ranking.id);
    if (chara) story.title = MasterDao::MTitleDao()->GetDto(chara->titleId);
    // Tests whether the story is there before its type is read.
    if (!story || story.story->storyType == MGstoryDao::TYPE_CAPITALIZATION) return std::nullopt;
    return story;
}
