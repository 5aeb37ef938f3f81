/*
 * Lets the reader rate the story that was read, mark the next one and go on to it. ShowPopup()
 * loads the data and opens the popup, Show() fills the panel, and the button handlers then work on
 * the state it has stored. Each mark carries its own lock against a second request, while reading
 * on and closing share one flag, so the rating is sent from here once. The story to rate comes
 * from the session, the story to begin from the stored catalogue entry.
 */
#include "storyflow/panels/next_story_popup.h"

#include "core/storage/session_data.h"
#include "interfaces/review.h"
#include "interfaces/story_end.h"
#include "platform/scene/component_types.h"
#include "shared/story/favorite_update_dao.h"
#include "shared/story/star_row.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "storyflow/data/story_rating_regist_dao.h"
#include "storyflow/panels/begin_from_panel.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/story_offers.h"
#include "storyflow/texts.h"

using namespace SessionDataKey;

// The detail request is for the next story, as the marks belong to that one. A failed request
// doesn't stop the popup; only a next story that can't be found does.
Task<> NextStoryPopup::ShowPopup() {
    const auto next = ListedStory::IncludingHidden(StoryFlow::TakeNextStoryId());
    if (!next) co_return;
    const auto detail = co_await StoryEndNextDetailDao::OfNextChapter(next.story->gstoryId);
    co_await StoryClearPopup::Open(StoryClearPopup::NEXTSTORY, [&](StoryClearPopup::Offer offer) {
        auto* panel = offer.panel.Get<NextStoryPopup>();
        panel->Show(next, detail);
        // Closing the popup goes through OnCloseButton(), so the rating is sent on that way out
        // too.
        offer.popup.SetCloseAction([panel] { panel->OnCloseButton(); });
    });
}

// `detail` is empty if the request has failed. The buttons for favourites and bookmarks are then hidden.
void NextStoryPopup::Show(const ListedStory& next, const std::optional<StoryEndNextDetailDto>& detail) {
    nextGstorydto_ = next.story;
    const auto read = MasterDao::MGstoryDao()->GetAnyDto(SessionData::Get<int>(GSTORY_ID));
    SetText(Host(), "FinishedLabel", (read ? read->name + "  " : "") + Message::NextStoryPurchaseMessage);
    // The stars start at the highest rating, which is what gets sent if the reader doesn't touch
    // them.
    Host().Child("Stars")->Get<StarRow>()->SetRating(StarRow::kStarCount);
    Object& card = *Host().Child("NextStory");
    SetText(card, "Story", next.story->name);
    LoadPictures(card, next);
    favorite_ = {CairnConfig::API_CHARA_FAVORITE, next.story->charaId, detail && detail->charaFavoriteFlag};
    // The value stays 0, which fits because the bookmark button is shown just for a story without
    // a bookmark.
    bookmark_ = {CairnConfig::API_STORY_FAVORITE, next.story->gstoryId};
    SetShown(Host(), "FavoriteButton", detail.has_value());
    // A character who is a favourite already can't be unmarked here. After a tap in this popup the
    // button stays enabled, since nothing evaluates this condition again.
    Host()
        .Child("FavoriteButton")
        ->Get<Button>()
        ->SetEnabled(detail && detail->charaFavoriteEnableFlag && favorite_.value == 0);
    SetShown(Host(), "BookmarkButton", detail && !detail->storyBookmarkFlag);
    Host().Child("RecommendButton")->Get<Button>()->SetEnabled(FunctionDao::Singleton().isEnableReview());
    UpdateMarkButtons();
}

// Draws both buttons from the stored values, so it must run after each change of a mark.
void NextStoryPopup::UpdateMarkButtons() {
    Host()
        .Child("FavoriteButton/Icon")
        ->Get<Sprite>()
        ->SetPictureName(favorite_.value ? "button_fav_on" : "button_fav_off");
    SetText(Host(), "BookmarkButton/Label", bookmark_.value ? Message::RemoveFromCart : Message::AddToCart);
}

void NextStoryPopup::OnFavoriteButton() { Toggle(favorite_); }
void NextStoryPopup::OnBookmarkButton() { Toggle(bookmark_); }

void NextStoryPopup::Toggle(Mark& mark) {
    // The exchange reads and clears isDone in one step: the first tap gets true and starts the
    // request, and a second tap before the reply gets false and does nothing. The other mark isn't
    // blocked.
    if (std::exchange(mark.isDone, false)) Start(SendMark(mark));
}

Task<> NextStoryPopup::SendMark(Mark& mark) {
    // The request gets the current value, and the value it returns replaces it. The icon and label
    // therefore change after the reply, not at the tap.
    mark.value = co_await FavoriteUpdateDao::Using(mark.path, mark.id, mark.value);
    // Without this, the button would ignore every later tap.
    mark.isDone = true;
    UpdateMarkButtons();
}

// Opens the form for a comment. When the comment is sent, the stars show its rating, and the button is
// disabled.
void NextStoryPopup::OnRecommendButton() {
    StarRow& stars = *Host().Child("Stars")->Get<StarRow>();
    StoryReviewEditWidePopup::ShowPopup(
        SessionData::Get(GSTORY_ID), stars.Rating(),
        [self = Ref<NextStoryPopup>(this), &stars](int ratingNumber) {
            if (!self) return;
            stars.SetRating(ratingNumber);
            self->Host().Child("RecommendButton")->Get<Button>()->SetEnabled(false);
        });
}

// Shares isSendingRating_ with OnCloseButton(). The flag isn't set back, so the first of the two
// wins, and later taps on either do nothing.
void NextStoryPopup::OnReadButton() {
    if (!std::exchange(isSendingRating_, true)) Start(SendRatingAndLeave(true));
}
void NextStoryPopup::OnCloseButton() {
    if (!std::exchange(isSendingRating_, true)) Start(SendRatingAndLeave(false));
}

// Always sends the rating, but the next story doesn't wait for the reply.
Task<> NextStoryPopup::SendRatingAndLeave(bool readsOn) {
    const int story = SessionData::Get(GSTORY_ID);
    const int stars = Host().Child("Stars")->Get<StarRow>()->Rating();
    if (readsOn) {
        Start(StoryRatingRegistDao::Send(story, stars));
        co_return BeginFromPanel(nextGstorydto_->gstoryId, StoryFlow::LastStoryEnd().nextScenarioId);
    }
    // Closing waits for the reply, so that the thanks can appear first. An empty status, from a
    // failed request, doesn't equal REGISTERED, and the popup then closes without a message.
    const std::optional<int> status = co_await StoryRatingRegistDao::Using(story, stars);
    if (status == StoryRatingRegistDao::REGISTERED) co_await CommonPopupManager::Tell(Message::RatingMessage);
    // The host is the panel; its parent is the popup that has to close.
    CommonPopupManager::Close(*Host().Parent());
}

// Registers the component and its handlers under these strings, which don't follow when a method
// is renamed.
static const auto type = ComponentType<NextStoryPopup>("NextStoryPopup")
                             .Method("OnFavoriteButton", &NextStoryPopup::OnFavoriteButton)
                             .Method("OnBookmarkButton", &NextStoryPopup::OnBookmarkButton)
                             .Method("OnRecommendButton", &NextStoryPopup::OnRecommendButton)
                             .Method("OnReadButton", &NextStoryPopup::OnReadButton)
                             .Method("OnCloseButton", &NextStoryPopup::OnCloseButton);
