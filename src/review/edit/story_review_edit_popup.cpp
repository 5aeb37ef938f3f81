/*
 * Runs the form for a comment on a story, from the first fill to the hand-over to the check popup.
 * Both ShowPopup overloads set draft_ and then call Show, which copies it to the controls and
 * looks up the story. Taps on the spoiler and privacy buttons update draft_ at once, whereas the
 * stars and texts are read back only in OnTapEdit. That method passes the draft to
 * StoryReviewCheckPopup, whose callback reports the rating and closes the form.
 */
#include "review/edit/story_review_edit_popup.h"

#include "interfaces/account.h"
#include "interfaces/review.h"
#include "platform/scene/component_types.h"
#include "review/texts.h"
#include "shared/story/star_row.h"
#include "shared/story/story_review_list_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

// Uses the overload that takes a rating, so the form starts with empty texts and the profile part
// isn't filled.
void StoryReviewEditWidePopup::ShowPopup(int gstoryId, int ratingNumber,
                                         std::function<void(int ratingNumber)> written) {
    CommonPopupManager::ShowPopup<StoryReviewEditPopup>(CairnConfig::POPUP_STORY_REVIEW_EDIT_WIDE)
        ->ShowPopup(gstoryId, ratingNumber, std::move(written));
}

void StoryReviewEditPopup::OnCreate() {
    title->SetMaxLength(TITLE_LIMIT);
    comment->SetMaxLength(COMMENT_LIMIT);
    comment->SetPlaceholder(Message::StoryReviewEditInitialComment);
    // Both inputs share one handler, because the post button depends on the two texts together.
    for (const Ref<InputField>& input : {title, comment})
        input->changed.Add(this, [this] { OnTextChanged(); });
    spoiler->SetText(Message::Spoil);
    // The share button may be unset, so it is tested here. The other controls are used without a
    // test and must be assigned.
    if (share) share->SetText(Message::Share);
    privacy->SetText(Message::StoryReviewPrivate);
}

void StoryReviewEditPopup::ShowPopup(int gstoryId) {
    const OwnReviewDto& own = StoryReviewListDao::OwnReviewDic();
    // A stored rating of 0 means that there is none yet, so the form starts with all stars; a
    // stored 3 stays 3.
    draft_ = {.gstoryId = gstoryId,
              .ratingNumber = own.ratingNumber == 0 ? StarRow::kStarCount : own.ratingNumber,
              .reviewTitle = own.reviewTitle,
              .reviewComment = own.comment,
              .isSpoiler = own.spoilFlag == 1,
              .isPrivate = own.privateFlag == 1};
    // Must be set before ShowProfile, which takes the icon's ID from profile_.
    profile_ = {own.introduction, own.profilePrivateFlag == 1, own.imageId};
    ShowProfile(own.nickname);
    Show();
}

void StoryReviewEditPopup::ShowPopup(int gstoryId, int ratingNumber,
                                     std::function<void(int ratingNumber)> written) {
    // The members left out take ReviewDraft's defaults: empty texts, no spoiler and not private.
    draft_ = {.gstoryId = gstoryId, .ratingNumber = ratingNumber};
    written_ = std::move(written);
    Show();
}

// Expects a filled draft_. The direct call of OnTextChanged makes the word count, post button and
// note match the initial texts before the reader types anything.
void StoryReviewEditPopup::Show() {
    title->SetText(draft_.reviewTitle);
    comment->SetText(draft_.reviewComment);
    spoiler->SetChosen(draft_.isSpoiler);
    privacy->SetChosen(draft_.isPrivate);
    Host().Child("Stars")->Get<StarRow>()->SetRating(draft_.ratingNumber);
    OnTextChanged();
    ShowStory();
}

void StoryReviewEditPopup::ShowProfile(const std::string& nickname) const {
    SetText(Host(), "Profile/Name", nickname.empty() ? Message::StoryReviewNickname : nickname);
    const std::string icon = MasterDao::MProfileImageDao()->GetProfileImage(profile_.imageId);
    SetShown(Host(), "Profile/Texture", !icon.empty());
    if (!icon.empty()) Host().Child("Profile/Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon);
}

// Closes the popup if the catalogue doesn't have the story.
void StoryReviewEditPopup::ShowStory() {
    const auto story = MasterDao::MGstoryDao()->GetDto(draft_.gstoryId);
    if (!story) {
        // The callback runs later, when this popup may already be gone, so it holds a Ref and
        // tests it.
        const auto close = [self = Ref<StoryReviewEditPopup>(this)] {
            if (self) self->OnClose();
        };
        CommonPopupManager::ShowSmallPopupMessage(Message::DataFileFailed, close,
                                                  MessagePopup::DEFAULT_FONT_SIZE,
                                                  {Message::OK, CommonPopupManager::ClosePopup});
        return;
    }
    // Only the story itself is required: if its title isn't found, the label is left empty and the
    // popup stays open.
    const auto storyTitle = MasterDao::MTitleDao()->GetDto(story->titleId);
    SetText(Host(), "StoryLabel", story->name);
    SetText(Host(), "TitleLabel", storyTitle ? storyTitle->name : "");
    Host().Child("Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(story->ImgUrl());
}

// draft_ holds the state and the button merely mirrors it, so both have to change together.
// OnTapPrivateButton works the same way.
void StoryReviewEditPopup::OnTapSpoilButton() {
    draft_.isSpoiler = !draft_.isSpoiler;
    spoiler->SetChosen(draft_.isSpoiler);
}

void StoryReviewEditPopup::OnTapProfile() {
    const Object* form = CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROFILE_EDIT);
    // Runs when the editor reports a saved profile, possibly after this popup has closed. The
    // nickname to show is taken from User(), not from the profile passed in.
    const auto saved = [self = Ref<StoryReviewEditPopup>(this)](const ReaderProfile& profile) {
        if (!self) return;
        self->profile_ = profile;
        self->ShowProfile(User().nickName);
    };
    form->Get<ProfileEditPopup>()->ShowPopup(profile_, false, saved);
}

void StoryReviewEditPopup::OnTapShareButton() { share->SetChosen(!share->IsChosen()); }

void StoryReviewEditPopup::OnTapPrivateButton() {
    draft_.isPrivate = !draft_.isPrivate;
    privacy->SetChosen(draft_.isPrivate);
}

void StoryReviewEditPopup::OnTextChanged() {
    SetText(Host(), "WordCount", fmt::format(Message::StoryReviewEditCommentChar, comment->Length()));
    // Both texts are needed: with a title but no comment, the post button stays disabled and the
    // note stays visible.
    const bool isComplete = !title->Text().empty() && !comment->Text().empty();
    post->SetEnabled(isComplete);
    SetShown(Host(), "Note", !isComplete);
}

// Completes the draft before handing it over; the spoiler and privacy flags are already up to date
// from their taps. This popup stays open behind the check, and closes only when the callback
// reports that the text was stored.
void StoryReviewEditPopup::OnTapEdit() {
    draft_.ratingNumber = Host().Child("Stars")->Get<StarRow>()->Rating();
    draft_.reviewTitle = title->Text();
    draft_.reviewComment = comment->Text();
    StoryReviewCheckPopup::ShowPopup(draft_, [self = Ref<StoryReviewEditPopup>(this)] {
        if (!self) return;
        // written_ is empty if the popup was opened with just a story ID. It runs before OnClose,
        // while the draft is still there to supply the rating.
        if (self->written_) self->written_(self->draft_.ratingNumber);
        self->OnClose();
    });
}

void StoryReviewEditPopup::OnInquiryButton() { Start(Account::GoToSupport()); }

void StoryReviewEditPopup::OnClose() { CommonPopupManager::Close(Host()); }

static const auto type = ComponentType<StoryReviewEditPopup>("StoryReviewEditPopup")
                             .Field("title", &StoryReviewEditPopup::title)
                             .Field("comment", &StoryReviewEditPopup::comment)
                             .Field("spoiler", &StoryReviewEditPopup::spoiler)
                             .Field("share", &StoryReviewEditPopup::share)
                             .Field("privacy", &StoryReviewEditPopup::privacy)
                             .Field("post", &StoryReviewEditPopup::post)
                             .Method("OnTapProfile", &StoryReviewEditPopup::OnTapProfile)
                             .Method("OnTapEdit", &StoryReviewEditPopup::OnTapEdit)
                             .Method("OnTapSpoilButton", &StoryReviewEditPopup::OnTapSpoilButton)
                             .Method("OnTapShareButton", &StoryReviewEditPopup::OnTapShareButton)
                             .Method("OnTapPrivateButton", &StoryReviewEditPopup::OnTapPrivateButton)
                             .Method("OnTapHelpButton", &StoryReviewEditPopup::OnTapHelpButton)
                             .Method("OnInquiryButton", &StoryReviewEditPopup::OnInquiryButton)
                             .Method("OnClose", &StoryReviewEditPopup::OnClose);
