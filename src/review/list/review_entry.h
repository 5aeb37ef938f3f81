// One comment in a list, as high as what it shows: a long one opens, one that tells too much waits for a tap.
#pragma once

#include "platform/ui/ui.h"
#include "review/data/story_review_list_dao.h"

class ReviewEntry : public Component {
public:
    static constexpr int DEFAULT_COMMENT_LINE = 13;

    Event<> resized;
    Event<const StoryReviewListDto&> reportTapped;

    void Show(StoryReviewListDto review);
    const StoryReviewListDto& Review() const { return review_; }

    void OnTapNext();
    void OnTapSpoil();
    void OnTapLike();
    void OnTapReport() { reportTapped.Fire(review_); }

private:
    void ShowLikes();
    void Arrange();
    Task<> Like();

    StoryReviewListDto review_;
    bool isLiking_ = false;  // the server is being told
};
