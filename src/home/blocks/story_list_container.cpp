/*
 * Shows stories as cards in the StoryCards component below this block, and acts as the owner of
 * those cards. Fill and SetHomeBannerNewStory both add cards through Cards() and end with
 * Finish(). Later the cards call back for their buttons, their popup and the route to log. That
 * route contains headerLabel_, which only Fill sets.
 */
#include "home/blocks/story_list_container.h"

#include <ranges>

#include "core/storage/session_data.h"
#include "home/blocks/block_parts.h"
#include "home/blocks/captions.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_pages.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr std::size_t kMostRows = 3;
constexpr std::size_t kMostChoiceRows = 20;  // in a block of stories whose chapters open over time

// The result points into `choices`, so it is valid only as long as that list; StoryCards::Add
// makes its own copy. It is null if no entry has this id or if the first one that does has no
// choice.
const ScenarioChoiceStoryDto* FindChoice(const MHomeLayoutBannerDao::List& choices, int gstoryId) {
    const auto found =
        std::ranges::find_if(choices, [gstoryId](const auto& entry) { return entry->gstoryId == gstoryId; });
    if (found == choices.end()) return nullptr;
    const auto& choice = (*found)->scenarioChoiceDto;
    return choice ? &*choice : nullptr;
}

}  // namespace

// Sets the owner at every call, so that no card can be added before the component has one.
StoryCards& StoryListContainer::Cards() {
    auto& cards = *Host().First<StoryCards>();
    cards.SetOwner(*this);
    return cards;
}

Task<> StoryListContainer::Fill(HomeBlockContent content) {
    headerLabel_ = content.layout->displayLabel;
    FillHeader(Host(), *content.layout);
    const bool isOfChoices = content.layout->homeLayoutType == E_HomeLayoutType::scenarioChoiceStory;
    const std::size_t most = isOfChoices ? kMostChoiceRows : kMostRows;
    int position = 0;
    for (const auto& entry : content.entries | std::views::take(most)) {
        // In a block of choices the entries themselves carry the state of the chapters. Other
        // blocks get it from a separate list, matched by the story's id.
        const auto& choices = isOfChoices ? content.entries : content.choiceEntries;
        // The position also goes up for a story that the catalogue lacks, and that entry uses up
        // one of the rows: if the second of three is unknown, the cards are "0000" and "0002".
        Cards().Add(fmt::format("{:04}", position++), entry->gstoryId, FindChoice(choices, entry->gstoryId));
    }
    // A block of choices gets no link, even with more than twenty entries. Other blocks get one
    // from the fourth entry on.
    if (!isOfChoices && content.entries.size() > most) ShowMoreLink(Host(), content);
    Finish();
    co_return;
}

void StoryListContainer::SetHomeBannerNewStory(const std::vector<int>& gstoryList,
                                               const MHomeLayoutBannerDao::List& scenarioChoiceList) {
    SetShown(Host(), "ContentHeader", false);
    int position = 0;
    // Here the position goes up only when a card was made, so the names have no gaps.
    for (const int gstoryId : gstoryList)
        if (Cards().Add(fmt::format("{:04}", position), gstoryId, FindChoice(scenarioChoiceList, gstoryId)))
            ++position;
    Finish();
}

void StoryListContainer::Finish() {
    // The inner table comes first, because the block's own table needs its final height.
    Cards().Get<Table>()->Reposition();
    Get<Table>()->Reposition();
    LoadCaptions(*this);
}

void StoryListContainer::ShowPopupStoryDetail(const HomeLayoutBannerItem& card) {
    HomeTaps::ShowPopupStoryDetail(*this, _homeLayoutDto, card, LoggedRoute());
}

RowButtons StoryListContainer::ButtonsOf(const MGstoryDto& story) const {
    // The usual buttons are the base; for a web story in the renewed home, only the exchange
    // button is replaced.
    RowButtons buttons = RowButtonsFor(story, User());
    if (story.storyType == MGstoryDao::TYPE_WEB && HomeScreen::IsRenewed())
        buttons.exchangeButton = WebStoryButton(story);
    return buttons;
}

// The route depends on the current tab. On tabs that aren't listed here, the last route is kept.
HomeTaps::Route StoryListContainer::LoggedRoute() const {
    const char* tab = "";
    switch (static_cast<HomeTab>(SessionData::Get<int>(SessionDataKey::TAPLOG_HOME_TAB_ID))) {
        case HomeTab::FREE:
            tab = EventLogConfig::ROUTE_STORY_LIST_CONTAINER_FREE_TAB;
            break;
        case HomeTab::NEW:
            tab = EventLogConfig::ROUTE_STORY_LIST_CONTAINER_NEW_TAB;
            break;
        case HomeTab::FEATURE:
            tab = EventLogConfig::ROUTE_STORY_LIST_CONTAINER_FEATURE_TAB;
            break;
        default:
            return {};
    }
    return fmt::format("{}={}", tab, headerLabel_);
}

static const auto type = ComponentType<StoryListContainer>("StoryListContainer");
