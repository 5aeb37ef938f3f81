// One comment in a list, as high as what it shows: a long one opens, one that tells too much waits for a tap.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_review_list_dao.h"

class ReviewEntry : public Component {
public:
    struct Manner {
        bool isOwn = false;  // what hides it from others doesn't hide it from its writer
        bool hasButtons = true;
    };

    Event<> resized;
    Event<const StoryReviewListDto&> reportTapped;

    void Show(StoryReviewListDto review, Manner manner);
    void Show(StoryReviewListDto review) { Show(std::move(review), {}); }
    const StoryReviewListDto& Review() const { return review_; }

    void OnTapNext();
    void OnTapSpoil();
    void OnTapLike();
    void OnTapReport() { reportTapped.Fire(review_); }

    int lines = 13;  // of a comment that hasn't been opened

private:
    void ShowWriter();
    void ShowText();
    void ShowLikes();
    void Arrange();
    static Task<> Like(Ref<ReviewEntry> entry, int reviewId);
    void TakeLike(bool isDone);

    StoryReviewListDto review_;
    Manner manner_;
    bool isLiking_ = false;  // the server is being told
};
