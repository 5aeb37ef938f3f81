#include "home/blocks/story_container.h"

#include "home/blocks/jacket_strip.h"
#include "home/seemore/see_more.h"
#include "platform/scene/component_types.h"
#include "shell/widgets/fill.h"

namespace {
constexpr std::size_t kWithoutList = 3;  // number of stories that fit without scrolling
}

MHomeLayoutBannerDao::List StoryContainer::Entries(const HomeBlockContent& content) const {
    return EntriesOf(content);
}

Task<> StoryContainer::Fill(HomeBlockContent content) {
    content.entries = Entries(content);
    headerLabel = content.layout->displayLabel;
    FillHeader(Host(), *content.layout);
    auto* strip = Host().First<JacketStrip>();
    for (const auto& entry : content.entries) {
        if (strip->Count() == MaxBanners()) break;
        if (const ListedStory story(entry->gstoryId); story) FillBanner(strip->Add(), entry, story);
    }
    if (strip->Count() == 0) {
        OnNoStories();
        co_return;
    }
    strip->Arrange();
    AddLinkToAll(content);
    Get<Table>()->Reposition();
}

void StoryContainer::FillBanner(Object& banner, const Json::Shared<MHomeLayoutBannerDto>& entry,
                                const ListedStory& story) {
    SetText(banner, "Story", story.story->name);
    SetShown(banner, "NewBand", story.story->newStoryFlag);
    LoadPictures(banner, story);
    OpenOnTap(banner, entry, TapType());
}

// Adds a link to the whole list of this block. If the reader starts a chapter from that list, the home opens
// the list again afterwards.
void StoryContainer::AddLinkToAll(const HomeBlockContent& content) {
    if (content.entries.size() <= kWithoutList) return;
    ShowMoreLink(Host(), [layout = content.layout, entries = content.entries] {
        SeeMore::ShowAndRemember(layout, entries);
    });
}

static const auto type = ComponentType<StoryContainer>("StoryContainer");
