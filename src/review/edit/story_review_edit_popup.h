// Where the reader writes what they think of a story, or changes it. After a chapter it lies on its side, and
// has no profile.
#pragma once

#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/label_button.h"
#include "review/check/story_review_check_popup.h"
#include "review/profile/profile_edit_popup.h"

class StoryReviewEditPopup : public Component {
public:
    static constexpr int TITLE_LIMIT = 30, COMMENT_LIMIT = 1000;  // UTF-16 units

    void ShowPopup(int gstoryId);  // with what the reader has written of it before
    // With these stars. `written` gets those that the comment went out with.
    void ShowPopup(int gstoryId, int ratingNumber, std::function<void(int ratingNumber)> written);

    void OnTapProfile();  // to edit it
    void OnTapEdit();
    void OnTapSpoilButton();
    void OnTapShareButton();
    void OnTapPrivateButton();
    void OnTapHelpButton() { StoryReviewCheckPopup::ShowPolicy(); }
    void OnInquiryButton();
    void OnClose();

    // Set by the layout.
    Ref<InputField> title, comment;
    Ref<LabelButton> spoiler, share, privacy;
    Ref<Button> post;

protected:
    void OnCreate() override;

private:
    void Show();
    void ShowStory();
    void ShowProfile(const std::string& nickname) const;
    void OnChange();

    ReviewDraft draft_;
    ReaderProfile profile_;
    std::function<void(int ratingNumber)> written_;
};
