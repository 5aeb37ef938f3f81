/*
 * Connects story cards to the popup that they open, and turns lists of ids into entries that
 * blocks can show. A tap handler keeps the block and the card's item, and asks for the route only
 * when the reader taps. So the route follows the tab of that moment, and a subclass has to set
 * headerLabel before its cards can be tapped.
 */
#include "home/blocks/story_block.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "home/screen/tabs/home_pages.h"
#include "shell/calls/event_log_config.h"

namespace {
constexpr char kRecommended[] = "Recommend";
}

void StoryBlock::OpenOnTap(Object& card, Json::Shared<MHomeLayoutBannerDto> entry, E_HomeLayoutType type) {
    auto* item = card.Add<HomeLayoutBannerItem>();
    item->Init(std::move(entry), type);
    card.Get<Button>()->tap.Add(
        [this, item] { HomeTaps::ShowPopupStoryDetail(*this, _homeLayoutDto, *item, LoggedRoute()); });
}

HomeTaps::Route StoryBlock::LoggedRouteForTab() const {
    const int tab = SessionData::Get<int>(SessionDataKey::TAPLOG_HOME_TAB_ID);
    if (tab == static_cast<int>(HomeTab::FREE)) return EventLogConfig::ROUTE_FREE_STORY_CONTAINER;
    return headerLabel.empty() ? EventLogConfig::ROUTE_STORY_2_BASE_CONTAINER : headerLabel;
}

bool HasStories(const MHomeLayoutBannerDao::List& entries) {
    return std::ranges::any_of(entries, [](const auto& entry) { return bool(ListedStory(entry->gstoryId)); });
}

MHomeLayoutBannerDao::List EntriesOf(const std::vector<int>& stories) {
    MHomeLayoutBannerDao::List entries;
    for (const int story : stories) {
        // Only gstoryId is set. The other fields keep their defaults, so code that gets these
        // entries can't take a title's id from them.
        MHomeLayoutBannerDto entry;
        entry.gstoryId = story;
        entries.push_back(std::make_shared<const MHomeLayoutBannerDto>(std::move(entry)));
    }
    return entries;
}

MHomeLayoutBannerDao::List EntriesOf(const HomeBlockContent& content) {
    if (content.layout->name != kRecommended) return content.entries;
    std::vector<int> opened = PrefsCustomData::Get(PrefsDataKey::RECCOMEND_DATA);
    // Reverses a local copy, not the stored list: 5, 8, 3 becomes 3, 8, 5.
    std::ranges::reverse(opened);
    return EntriesOf(opened);
}
