/*
 * Asks for a rating of the story that was read and, where comments are enabled, offers a form to
 * write one. Show() opens the popup and Fill() chooses between two sets of buttons. From there the
 * rating leaves either through SendRating() or through the comment form, and both ways end in
 * ClosePopup().
 */
#include "storyflow/panels/review_popup_container.h"

#include "core/storage/session_data.h"
#include "interfaces/review.h"
#include "platform/scene/component_types.h"
#include "shared/story/star_row.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "storyflow/data/story_rating_regist_dao.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/texts.h"

namespace {

constexpr float kAlone = -50;  // units; moves the stars down if there is no button for comments

// Reads the session at each call, so filling, sending and the form all use the story that is set
// there at that moment.
int StoryToRate() { return SessionData::Get(SessionDataKey::GSTORY_ID); }

}  // namespace

Task<> ReviewPopupContainer::Show() {
    return StoryClearPopup::Open(StoryClearPopup::REVIEW, [](StoryClearPopup::Offer offer) {
        offer.panel.Get<ReviewPopupContainer>()->Fill();
    });
}

void ReviewPopupContainer::Fill() {
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(StoryToRate());
    // A story that the catalogue lacks gets an empty name, and it can still be rated.
    SetText(Host(), "Story", story ? story->name : "");
    SetText(Host(), "Rating/Message", Message::ReviewMessage);
    // Starts at the highest rating, which is sent if the reader leaves the stars alone.
    Host().Child("Rating/Stars")->Get<StarRow>()->SetRating(StarRow::kStarCount);
    SetText(Host(), "Write/WriteLabel", Message::ReviewWriteLabel);
    SetText(Host(), "Write/WriteNoteLabel", Message::ReviewWriteNoteLabel);
    SetText(Host(), "OkButton/Label", Message::ReviewCloseButton);
    SetText(Host(), "ReviewWriteButton/Label", Message::ReviewWriteButton);
    SetText(Host(), "OnlyButton/Label", Message::OK);

    // With comments there are two buttons and the text about writing; without them, a single OK
    // button takes their place.
    const bool canWrite = FunctionDao::Singleton().isEnableReview();
    for (const char* part : {"Write", "OkButton", "ReviewWriteButton"}) SetShown(Host(), part, canWrite);
    SetShown(Host(), "OnlyButton", !canWrite);
    Object& rating = *Host().Child("Rating");
    // The shift is relative to the current position: y = 20 becomes -30. Filling the same panel
    // twice would move the stars twice.
    if (!canWrite) rating.SetPosition(0, rating.Position().y + kAlone);
}

void ReviewPopupContainer::OnOkButton() { StartOnce(SendRating()); }

// Sends the rating. After a failure, the reader can try again or close the popup.
Task<> ReviewPopupContainer::SendRating() {
    const int stars = Host().Child("Rating/Stars")->Get<StarRow>()->Rating();
    const std::optional<int> status = co_await StoryRatingRegistDao::Using(StoryToRate(), stars);
    // An empty status means that the request failed. Returning leaves the popup open with the
    // chosen stars.
    if (!status) co_return;
    // Any other status closes the popup without the message.
    if (status == StoryRatingRegistDao::REGISTERED) co_await CommonPopupManager::Tell(Message::RatingMessage);
    ClosePopup();
}

// Opens the form for a comment, which also sends the rating.
void ReviewPopupContainer::OnReviewWriteButton() {
    // The form starts with the stars chosen so far.
    const int stars = Host().Child("Rating/Stars")->Get<StarRow>()->Rating();
    StoryReviewEditWidePopup::ShowPopup(StoryToRate(), stars, [self = Ref<ReviewPopupContainer>(this)](int) {
        // The popup may be gone by the time the form reports back. The rating it passes isn't
        // needed, as this popup just closes.
        if (self) self->ClosePopup();
    });
}

// The host is the panel, so the popup to close is its parent.
void ReviewPopupContainer::ClosePopup() { CommonPopupManager::Close(*Host().Parent()); }

// Handlers are registered by name; a new button handler needs an entry here too.
static const auto type = ComponentType<ReviewPopupContainer>("ReviewPopupContainer")
                             .Method("OnOkButton", &ReviewPopupContainer::OnOkButton)
                             .Method("OnReviewWriteButton", &ReviewPopupContainer::OnReviewWriteButton);
