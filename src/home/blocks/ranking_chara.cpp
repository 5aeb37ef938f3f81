/*
 * Shows ranked characters as a strip of covers, each with the character's name and the pictures of
 * a story. Fill sets up the header and the link first, then waits for the rankings, sorts them and
 * adds covers until the strip is full. A tap on a cover opens its story.
 */
#include "home/blocks/ranking_chara.h"

#include "home/blocks/block_parts.h"
#include "home/blocks/jacket_strip.h"
#include "home/ranking/ranked_story.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "shell/header/home_tabs.h"
#include "shell/widgets/fill.h"

Task<> RankingChara::Fill(HomeBlockContent content) {
    headerLabel_ = content.layout->displayLabel;
    FillHeader(Host(), *content.layout);
    ShowMoreLink(Host(), ShowPopupSeeMore);
    Get<Table>()->Reposition();  // reserves the height, so that the blocks below don't move later
    co_await RankingTabDao::Using();
    auto rankings = RankingTabDao::Rankings().GetDtoListTypeChara(RankingDao::RANGE_WEEK);
    // Rankings that compare as equal keep the order in which they were loaded.
    std::ranges::stable_sort(rankings, RankingDao::CompareCount);
    auto* strip = Host().First<JacketStrip>();
    // Counts covers, not rankings. If one of the first six has no story, the seventh takes its
    // place.
    for (const RankingDto& ranking : rankings)
        if (strip->Count() < MaxDisplayCount) CreateBannerChara(ranking);
    // Without rankings the whole block goes. If there are rankings but none has a story to show,
    // the header stays.
    if (strip->Count() == 0) {
        if (rankings.empty())
            Host().Destroy();
        else
            ShowHeaderOnly(Host());
        co_return;
    }
    strip->Arrange();
    Get<Table>()->Reposition();
}

void RankingChara::CreateBannerChara(const RankingDto& ranking) {
    const auto story = RankedStory(ranking);
    // Returns before Add, so that no empty cover is left in the strip.
    if (!story) return;
    Object& banner = Host().First<JacketStrip>()->Add();
    SetText(banner, "Name", MasterDao::MCharaDao()->GetDto(ranking.id)->name);
    LoadPictures(banner, *story);
    banner.Get<Button>()->tap.Add([this, id = story->story->gstoryId] { ShowPopupStoryDetail(id); });
}

void RankingChara::ShowPopupStoryDetail(int gstoryId) { StoryDetail::Show(gstoryId, headerLabel_); }

void RankingChara::ShowPopupSeeMore() {
    if (auto* home = Object::FindFirst<HomeTabs>()) home->SelectTab(HomeTabs::TAB::RANKING);
}

static const auto type = ComponentType<RankingChara>("RankingChara");
