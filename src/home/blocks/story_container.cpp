#include "home/blocks/story_container.h"

#include "core/storage/prefs_custom_data.h"
#include "home/blocks/block_parts.h"
#include "home/blocks/jacket_strip.h"
#include "home/blocks/taps.h"
#include "platform/scene/types.h"
#include "shell/widgets/fill.h"

namespace {

constexpr char kRecommended[] = "Recommend";  // the name of a block that shows what the reader has opened

MHomeLayoutBannerDao::List OpenedStories() {
    std::vector<int> ids = PrefsCustomData::Get("RECCOMEND_DATA");
    std::ranges::reverse(ids);  // the latest first
    MHomeLayoutBannerDao::List entries;
    for (const int id : ids) {
        MHomeLayoutBannerDto entry;
        entry.gstoryId = id;
        entries.push_back(std::make_shared<const MHomeLayoutBannerDto>(std::move(entry)));
    }
    return entries;
}

}  // namespace

Task<> StoryContainer::Fill(HomeBlockContent content) {
    headerLabel = content.layout->displayLabel;
    FillHeader(Host(), *content.layout);
    const auto entries = content.layout->name == kRecommended ? OpenedStories() : content.entries;
    auto* strip = Host().First<JacketStrip>();
    for (const auto& entry : entries) {
        if (strip->Count() == MaxDisplayCount) break;
        if (const ListedStory story(entry->gstoryId); story) CreateBanner(entry, story);
    }
    strip->Arrange();
    Get<Table>()->Reposition();
    co_return;
}

void StoryContainer::CreateBanner(Json::Shared<MHomeLayoutBannerDto> entry, const ListedStory& story) {
    Object& banner = Host().First<JacketStrip>()->Add();
    SetText(banner, "Story", story.story->name);
    SetShown(banner, "NewBand", story.story->newStoryFlag);
    LoadJacket(banner, story);
    auto* item = banner.Add<HomeLayoutBannerItem>();
    item->Init(std::move(entry), E_HomeLayoutType::storyLayoutType);
    banner.Get<Button>()->tap.Add(
        [this, item] { HomeTaps::ShowPopupStoryDetail(*this, _homeLayoutDto, *item, headerLabel); });
}

static const auto type = ComponentType<StoryContainer>("StoryContainer");
