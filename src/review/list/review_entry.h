// A comment in a list. A tap opens long comments and spoilers; the entry then grows.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_review_list_dao.h"

class ReviewEntry : public Component {
public:
    struct DisplayOptions {
        bool isOwn = false;      // the user's own comment: always readable, unless the server has rejected it
        bool hasButtons = true;  // buttons to like or report the comment
    };

    Event<> resized;
    Event<const StoryReviewListDto&> reportTapped;

    void Show(StoryReviewListDto review, DisplayOptions options);
    void Show(StoryReviewListDto review) { Show(std::move(review), {}); }
    const StoryReviewListDto& Review() const { return review_; }

    void OnTapNext();   // shows the whole comment, not the next one
    void OnTapSpoil();  // shows a comment that was hidden as a spoiler
    void OnTapLike();   // likes the comment, or takes the like back
    void OnTapReport() { reportTapped.Fire(review_); }

    int maxLines = 13;  // maximum number of lines, until the reader opens the whole comment

private:
    void ShowWriter();
    void ShowText();
    void ShowLikes();
    void FitHeight();
    static Task<> SendLike(Ref<ReviewEntry> entry, int reviewId);
    void ApplyLike(bool isDone);  // shows the new state of the like, unless the call failed

    StoryReviewListDto review_;
    DisplayOptions options_;
    bool isSendingLike_ = false;
};
