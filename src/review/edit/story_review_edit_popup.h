// Where the reader writes what they think of a story, or changes it.
#pragma once

#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/label_button.h"
#include "review/check/story_review_check_popup.h"

class StoryReviewEditPopup : public Component {
public:
    static constexpr int TITLE_LIMIT = 30, COMMENT_LIMIT = 1000;  // UTF-16 units

    void ShowPopup(int gstoryId);

    void OnTapEdit();
    void OnTapSpoilButton();
    void OnTapPrivateButton();
    void OnTapHelpButton() { StoryReviewCheckPopup::ShowPolicy(); }
    void OnInquiryButton();
    void OnClose();

    // Set by the layout.
    Ref<InputField> title, comment;
    Ref<LabelButton> spoiler, privacy;
    Ref<Button> post;

protected:
    void OnCreate() override;

private:
    void ShowStory();
    void ShowProfile();
    void OnChange();
    Task<> GoToInquiry();

    ReviewDraft draft_;
};
