#include "home/blocks/story_container.h"

#include "core/storage/prefs_custom_data.h"
#include "home/blocks/block_parts.h"
#include "home/blocks/taps.h"
#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "shell/widgets/fill.h"

namespace {

constexpr char kRecommended[] = "Recommend";  // the name of a block that shows what the reader has opened
constexpr float kPage = 152;                  // units, from jacket to jacket
constexpr float kNearPage = 14;               // units: so close to a jacket counts as there
constexpr float kLeast = 10;                  // units: shorter drags don't turn the page
constexpr std::size_t kWhole = 3;             // so many stand in the middle, and don't slide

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

void StoryContainer::OnCreate() {
    strip_ = Host().First<ScrollView>();
    strip_->dragStarted.Add(this, [this] { startOffset_ = strip_->Offset(); });
    strip_->dragFinished.Add(this, [this] { Snap(); });
}

Task<> StoryContainer::Fill(HomeBlockContent content) {
    headerLabel = content.layout->displayLabel;
    FillHeader(Host(), *content.layout);
    const auto entries = content.layout->name == kRecommended ? OpenedStories() : content.entries;
    Grid& grid = *Host().First<Grid>();
    for (const auto& entry : entries) {
        if (grid.Host().ChildCount() == MaxDisplayCount) break;
        if (const ListedStory story(entry->gstoryId); story) CreateBanner(entry, story);
    }
    strip_->Host().SetShown(grid.Host().ChildCount() > 0);
    grid.Reposition();
    if (entries.size() <= kWhole) {
        const float last = kPage * (static_cast<float>(grid.Host().ChildCount()) - 1);
        grid.Host().SetPosition(-last / 2, grid.Host().Position().y);
        strip_->SetEnabled(false);
    } else {
        strip_->ResetPosition();
    }
    Get<Table>()->Reposition();
    co_return;
}

void StoryContainer::CreateBanner(Json::Shared<MHomeLayoutBannerDto> entry, const ListedStory& story) {
    Object& grid = Host().First<Grid>()->Host();
    Object& banner = *Host().First<Template>()->Make(&grid);
    banner.SetName(fmt::format("{:02}", grid.ChildCount()));
    SetText(banner, "Story", story.story->name);
    SetShown(banner, "NewBand", story.story->newStoryFlag);
    LoadJacket(banner, story);
    auto* item = banner.Add<HomeLayoutBannerItem>();
    item->Init(std::move(entry), E_HomeLayoutType::storyLayoutType);
    banner.Get<Button>()->tap.Add(
        [this, item] { HomeTaps::ShowPopupStoryDetail(*this, _homeLayoutDto, *item, headerLabel); });
}

// To the next jacket in the direction of the finger.
void StoryContainer::Snap() {
    const float offset = strip_->Offset(), way = offset - startOffset_;
    const float page = std::floor((offset + kNearPage) / kPage) + (way > 0 ? 1.0f : 0.0f);
    if (std::abs(way) > kLeast) strip_->GlideTo(std::clamp(page * kPage, 0.0f, strip_->LastOffset()));
}

static const auto type = ComponentType<StoryContainer>("StoryContainer");
