/*
 * Builds a column of story cards and keeps their buttons up to date. Add makes a card, remembers
 * it in cards_ and fills its buttons; when a story is added for the reader, the buttons of all
 * remembered cards are filled again. Taps, routes and most buttons are left to the owner, so
 * SetOwner has to come before Add.
 */
#include "home/blocks/story_cards.h"

#include "home/blocks/captions.h"
#include "home/blocks/choice_row.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"

void StoryCards::OnCreate() {
    readerEvents->storyAdded.Add(this, [this] { ShowButtons(); });
}

Object* StoryCards::Add(std::string name, int gstoryId, const ScenarioChoiceStoryDto* choice) {
    const ListedStory story(gstoryId);
    // Checked before the template is used, so an unknown story leaves no empty card behind.
    if (!story) return nullptr;
    // Stored, as a search for it would go through all cards.
    if (!cardTemplate_) cardTemplate_ = Host().Parent()->First<Template>();
    Object& card = *cardTemplate_->Make(&Host());
    card.SetName(std::move(name));
    FillTexts(card, *story.story);
    ShowCaption(*card.Child("CaptionLabel"), gstoryId);
    LoadPictures(card, story);

    MHomeLayoutBannerDto entry;
    entry.homeLayoutId = static_cast<int>(E_HomeLayoutType::storyLayoutType);
    entry.titleId = story.story->titleId;
    entry.gstoryId = gstoryId;
    auto* item = card.Add<HomeLayoutBannerItem>();
    item->Init(Json::Shared<MHomeLayoutBannerDto>(std::make_shared<MHomeLayoutBannerDto>(entry)),
               E_HomeLayoutType::storyLayoutType);
    card.Get<Button>()->tap.Add([this, item] { owner_->ShowPopupStoryDetail(*item); });

    // The choice is copied, so the caller's pointer only has to be valid during this call.
    cards_.push_back({&card, gstoryId, choice ? std::optional(*choice) : std::nullopt});
    ShowButtons(cards_.back());
    return &card;
}

void StoryCards::ShowButtons() {
    for (const Card& card : cards_) ShowButtons(card);
}

void StoryCards::ShowButtons(const Card& card) {
    const auto story = MasterDao::MGstoryDao()->GetDto(card.gstoryId);
    if (!card.object || !story) return;
    // Once the reader has bought a timed story, the owner decides on its buttons as for any other
    // story.
    const bool isTimed = card.nextRelease && !User().isGstoryPurchase(card.gstoryId);
    const RowButtons buttons = isTimed ? RowButtonsFor(*card.nextRelease) : owner_->ButtonsOf(*story);
    // The handler keeps the id rather than the Card, because cards_ may move its elements when it
    // grows.
    FillButtons(*card.object, buttons,
                [this, id = card.gstoryId](const StoryAction& action) { Start(RunAction(action, id)); });
}

// Takes its arguments by value, as they have to last across the co_await, after the tap handler
// has returned.
Task<> StoryCards::RunAction(StoryAction action, int gstoryId) {
    const auto outcome = co_await StoryDetail::RunAction(
        std::move(action), {.gstoryId = gstoryId, .route = owner_->LoggedRoute()});
    if (outcome == StoryDetail::Outcome::ChapterBegins) owner_->OnStoryStart();
}

static const auto type = ComponentType<StoryCards>("StoryCards");
