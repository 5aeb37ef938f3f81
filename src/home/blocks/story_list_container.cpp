#include "home/blocks/story_list_container.h"

#include <ranges>

#include "core/storage/session_data.h"
#include "home/blocks/block_parts.h"
#include "home/blocks/choice_row.h"
#include "home/screen/data/home_dao.h"
#include "home/screen/tabs/home_pages.h"
#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/widgets/fill.h"
#include "storydetail/storydetail.h"
#include "storydetail/unlock_prompts.h"

namespace {

constexpr int kMostRows = 3;
constexpr int kMostChoiceRows = 20;  // of a list whose stories all open over time

const ScenarioChoiceStoryDto* FindChoice(const MHomeLayoutBannerDao::List& choices, int gstoryId) {
    const auto found =
        std::ranges::find_if(choices, [gstoryId](const auto& entry) { return entry->gstoryId == gstoryId; });
    if (found == choices.end() || User().isGstoryPurchase(gstoryId)) return nullptr;
    const auto& choice = (*found)->scenarioChoiceDto;
    return choice ? &*choice : nullptr;
}

std::string CaptionOf(int gstoryId) {
    const std::string* caption = HomeData().GetStoryCaption(gstoryId);
    return caption ? *caption : "";
}

}  // namespace

Task<> StoryListContainer::Fill(HomeBlockContent content) {
    headerLabel = content.layout->displayLabel;
    FillHeader(Host(), *content.layout);
    const bool isOfChoices =
        content.layout->homeLayoutType == static_cast<int>(E_HomeLayoutType::scenarioChoiceStory);
    const int most = isOfChoices ? kMostChoiceRows : kMostRows;
    int position = 0;
    for (const auto& entry : content.entries | std::views::take(most))
        CreateRow(position++, entry->gstoryId, isOfChoices ? content.entries : content.choiceEntries);
    Finish();
    co_return;
}

void StoryListContainer::SetHomeBannerNewStory(const std::vector<int>& gstoryList,
                                               const MHomeLayoutBannerDao::List& scenarioChoiceList) {
    SetShown(Host(), "ContentHeader", false);
    int position = 0;
    for (const int gstoryId : gstoryList)
        if (ListedStory(gstoryId)) CreateRow(position++, gstoryId, scenarioChoiceList);
    Finish();
}

void StoryListContainer::CreateRow(int position, int gstoryId, const MHomeLayoutBannerDao::List& choices) {
    const ListedStory story(gstoryId);
    if (!story) return;
    Object& row = *Host().First<Template>()->Make(Host().Child("StoryGrid"));
    row.SetName(fmt::format("{:04}", position));
    FillTexts(row, *story.story);
    SetText(row, "CaptionLabel", CaptionOf(gstoryId));
    LoadJacket(row, story);
    const ScenarioChoiceStoryDto* choice = FindChoice(choices, gstoryId);
    const RowButtons buttons = choice ? DescribeRow(*choice) : DescribeRow(*story.story, User());
    FillButtons(row, gstoryId, buttons, [this, gstoryId](const RowButton& button) { Do(button, gstoryId); });

    MHomeLayoutBannerDto entry;
    entry.homeLayoutId = static_cast<int>(E_HomeLayoutType::storyLayoutType);
    entry.titleId = story.story->titleId;
    entry.gstoryId = gstoryId;
    auto* item = row.Add<HomeLayoutBannerItem>();
    item->Init(Json::Shared<MHomeLayoutBannerDto>(std::make_shared<MHomeLayoutBannerDto>(entry)),
               E_HomeLayoutType::storyLayoutType);
    row.Get<Button>()->tap.Add(
        [this, item] { HomeTaps::ShowPopupStoryDetail(*this, _homeLayoutDto, *item, Route()); });
}

void StoryListContainer::Finish() {
    std::vector<int> withoutCaption;
    for (const Object* row : Host().Child("StoryGrid")->Children()) {
        const int story = row->Get<HomeLayoutBannerItem>()->Record<MHomeLayoutBannerDto>()->gstoryId;
        if (CaptionOf(story).empty() && std::ranges::count(withoutCaption, story) == 0)
            withoutCaption.push_back(story);
    }
    Host().Child("StoryGrid")->Get<Table>()->Reposition();
    Get<Table>()->Reposition();
    if (!withoutCaption.empty()) Start(LoadCaptions(std::move(withoutCaption)));
}

Task<> StoryListContainer::LoadCaptions(std::vector<int> stories) {
    Json::Object fields{{"gstory_id", boost::json::value_from(stories)}};
    const Json::Tree data =
        co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_HOME_CAPTION, fields);
    const Json::Object* reply = data ? data->if_object() : nullptr;
    const Json::Value* captions = reply ? reply->if_contains("caption_list") : nullptr;
    if (!captions) co_return;
    EditHomeData().SetGstoryCaptionList(*captions);
    for (const Object* row : Host().Child("StoryGrid")->Children()) {
        const auto& entry = row->Get<HomeLayoutBannerItem>()->Record<MHomeLayoutBannerDto>();
        SetText(*row, "CaptionLabel", CaptionOf(entry->gstoryId));
    }
}

void StoryListContainer::Do(const RowButton& button, int gstoryId) {
    switch (button.tap) {
        case RowTap::GoOn:
            return StoryDetail::GoOnReading(*this, gstoryId, Route());
        case RowTap::Start:
            return StoryDetail::GoOnReading(*this, gstoryId, Route(), button.scenarioId);
        case RowTap::StartAnew:
            Start(HomeTaps::StartAnew(this, gstoryId, button.scenarioId, Route()));
            return;
        case RowTap::Exchange:
            if (const auto route = Route()) EventLogDao::SetExchageRoute(*route);
            [[fallthrough]];
        case RowTap::ReleaseEarly:
            return Service<UnlockPrompts>().Open(PromptOf(button, gstoryId), [] {});
    }
}

// By the tab in view. Elsewhere the last route stays.
HomeTaps::Route StoryListContainer::Route() const {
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
    return fmt::format("{}={}", tab, headerLabel);
}

static const auto type = ComponentType<StoryListContainer>("StoryListContainer");
