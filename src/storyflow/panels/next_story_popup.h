// A panel of StoryClearPopup: a rating for the story that was read, and a button for the next story.
#pragma once

#include "platform/scene/component.h"
#include "shared/story/story_row.h"
#include "storyflow/data/next_detail.h"

class NextStoryPopup : public Component {
public:
    static Task<> ShowPopup();  // loads the data first

    void Show(const ListedStory& next, const std::optional<StoryEndNextDetailDto>& detail);

    void OnFavoriteButton();
    void OnBookmarkButton();
    void OnRecommendButton();  // opens the form for a comment on the story that was read
    void OnReadButton();
    void OnCloseButton();

private:
    void ShowMarks();  // updates the buttons for the favourite and the bookmark
    // A favourite or a bookmark.
    struct Mark {
        const char* path = "";  // path of the request that sets or removes the mark
        int id = 0;             // id of the character or the story
        int value = 0;          // 1: marked
        bool isDone = true;     // false while a request is running
    };
    void Toggle(Mark& mark);
    Task<> SendMark(Mark& mark);
    Task<> SendRatingAndLeave(bool readsOn);  // `readsOn`: to the next story

    Json::Shared<MGstoryDto> nextGstorydto_;
    Mark favorite_, bookmark_;  // marks of the next story's character, and of the next story
    bool isLeaving_ = false;
};
