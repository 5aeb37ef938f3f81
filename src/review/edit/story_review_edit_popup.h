// Popup in which the reader writes or edits a comment on a story. After a chapter, it opens in landscape
// format, without the profile.
#pragma once

#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/label_button.h"
#include "review/check/story_review_check_popup.h"
#include "review/profile/profile_edit_popup.h"

class StoryReviewEditPopup : public Component {
public:
    static constexpr int TITLE_LIMIT = 30, COMMENT_LIMIT = 1000;  // UTF-16 units

    void ShowPopup(int gstoryId);  // fills the popup; starts with the reader's earlier comment, if any
    // Fills the popup, and starts with this rating. `written` runs when the comment has been sent, with the
    // reader's final rating.
    void ShowPopup(int gstoryId, int ratingNumber, std::function<void(int ratingNumber)> written);

    void OnTapProfile();  // opens the profile's editor
    void OnTapEdit();     // opens the popup that checks the comment and sends it
    void OnTapSpoilButton();
    void OnTapShareButton();  // turns the share button on or off, without any other effect
    void OnTapPrivateButton();
    void OnTapHelpButton() { StoryReviewCheckPopup::ShowPolicy(); }
    void OnInquiryButton();  // offers to open the support page
    void OnClose();

    Ref<InputField> title, comment;
    Ref<LabelButton> spoiler, share, privacy;
    Ref<Button> post;

protected:
    void OnCreate() override;

private:
    void Show();
    void ShowStory();
    void ShowProfile(const std::string& nickname) const;
    void OnTextChanged();

    ReviewDraft draft_;
    ReaderProfile profile_;
    std::function<void(int ratingNumber)> written_;
};
