// Has the server look over what the reader has written, shows it once more, and sends it. Only what the
// server finds good can go out.
#pragma once

#include "platform/ui/ui.h"

// A review as its writer has it on the screen.
struct ReviewDraft {
    int gstoryId = 0;
    int ratingNumber = 5;  // stars, from 1
    std::string reviewTitle, reviewComment;
    bool isSpoiler = false;
    bool isPrivate = false;  // nobody else is to see it
};

class StoryReviewCheckPopup : public Component {
public:
    // As the server numbers them.
    enum class CHECK_TYPE { REVIEW_CHECK = 1, REVIEW_POLICY = 2 };

    // `sent` runs once the server has the review.
    static void ShowPopup(ReviewDraft draft, std::function<void()> sent);
    static void ShowPolicy();

    void OnRegistButton();
    void OnCloseButton();

private:
    Task<> checkTask(CHECK_TYPE type);
    void ShowDraft(int result);
    Task<> Register();

    ReviewDraft draft_;
    std::function<void()> sent_;
    bool isSending_ = false;
};
