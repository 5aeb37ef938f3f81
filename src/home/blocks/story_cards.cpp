#include "home/blocks/story_cards.h"

#include "home/blocks/captions.h"
#include "home/blocks/choice_row.h"
#include "platform/scene/types.h"
#include "shell/calls/event_log.h"
#include "shell/texts/message.h"
#include "shell/web/outside.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"
#include "storydetail/storydetail.h"
#include "storydetail/unlock_prompts.h"
#include "storyflow/storyflow.h"

RowButton WebStoryButton() { return {.label = Message::WebLimited, .tap = RowTap::OpenPage}; }

Object* StoryCards::Add(std::string name, int gstoryId, const ScenarioChoiceStoryDto* choice) {
    const ListedStory story(gstoryId);
    if (!story) return nullptr;
    if (!shape_) shape_ = Host().Parent()->First<Template>();  // behind all the cards that are there
    Object& card = *shape_->Make(&Host());
    card.SetName(std::move(name));
    FillTexts(card, *story.story);
    ShowCaption(*card.Child("CaptionLabel"), gstoryId);
    LoadJacket(card, story);

    MHomeLayoutBannerDto entry;
    entry.homeLayoutId = static_cast<int>(E_HomeLayoutType::storyLayoutType);
    entry.titleId = story.story->titleId;
    entry.gstoryId = gstoryId;
    auto* item = card.Add<HomeLayoutBannerItem>();
    item->Init(Json::Shared<MHomeLayoutBannerDto>(std::make_shared<MHomeLayoutBannerDto>(entry)),
               E_HomeLayoutType::storyLayoutType);
    card.Get<Button>()->tap.Add([this, item] { owner_->ShowPopupStoryDetail(*item); });

    cards_.push_back({&card, gstoryId, choice ? std::optional(*choice) : std::nullopt});
    ShowButtons(cards_.back());
    return &card;
}

void StoryCards::ShowButtons() const {
    for (const Card& card : cards_) ShowButtons(card);
}

void StoryCards::ShowButtons(const Card& card) const {
    const auto story = MasterDao::MGstoryDao()->GetDto(card.gstoryId);
    if (!card.object || !story) return;
    const bool isTimed = card.choice && !User().isGstoryPurchase(card.gstoryId);
    const RowButtons buttons = isTimed ? DescribeRow(*card.choice) : owner_->Describe(*story);
    FillButtons(*card.object, buttons,
                [self = Ref<StoryCards>(this), id = card.gstoryId](const RowButton& button) {
                    if (self) self->Do(button, id);
                });
}

void StoryCards::Do(const RowButton& button, int gstoryId) {
    switch (button.tap) {
        case RowTap::OpenPage:
            return WebPages::OpenOutside(*this, MasterDao::MGstoryDao()->GetDto(gstoryId)->link);
        case RowTap::GoOn:
        case RowTap::Start:
            return StartStory(gstoryId, button.scenarioId);
        case RowTap::StartAnew:
            Start(StartAnew(gstoryId, button.scenarioId));
            return;
        case RowTap::Exchange:
            if (const auto route = owner_->Route()) EventLogDao::SetExchageRoute(*route);
            [[fallthrough]];
        case RowTap::ReleaseEarly:
            return Service<UnlockPrompts>().Open(PromptOf(button, gstoryId), [self = Ref<StoryCards>(this)] {
                if (self) self->ShowButtons();
            });
    }
}

void StoryCards::StartStory(int gstoryId, int scenarioId) {
    owner_->OnStoryStart();
    StoryFlow::GoOn({.gstoryId = gstoryId, .scenarioId = scenarioId, .route = owner_->Route()});
}

// A wait for the next chapter is lost: the reader is asked about it.
Task<> StoryCards::StartAnew(int gstoryId, int scenarioId) {
    if (!co_await StoryDetail::AskToRestart(gstoryId)) co_return;
    owner_->OnStoryStart();
    StoryFlow::Begin({.gstoryId = gstoryId, .scenarioId = scenarioId, .route = owner_->Route()});
}

static const auto type = ComponentType<StoryCards>("StoryCards");
