// A panel of StoryClearPopup: a rating for the story that was read, and a button for the next story.
#pragma once

#include "platform/scene/component.h"
#include "shared/story/story_row.h"
#include "storyflow/data/next_detail.h"

class NextStoryPopup : public Component {
public:
    static Task<> ShowPopup();  // loads the next story's data, and opens the popup

    // Fills the panel. `detail`: nothing if it couldn't be loaded.
    void Show(const ListedStory& next, const std::optional<StoryEndNextDetailDto>& detail);

    void OnFavoriteButton();   // marks the next story's character as a favourite
    void OnBookmarkButton();   // bookmarks the next story
    void OnRecommendButton();  // opens the form for a comment on the story that was read
    void OnReadButton();       // sends the rating and starts the next story
    void OnCloseButton();      // sends the rating and closes the popup

private:
    void UpdateMarkButtons();
    struct Mark {
        const char* path = "";  // path of the request that sets or removes the mark
        int id = 0;
        int value = 0;       // 1: marked
        bool isDone = true;  // false while a request is running
    };
    void Toggle(Mark& mark);
    Task<> SendMark(Mark& mark);
    Task<> SendRatingAndLeave(bool readsOn);

    Json::Shared<MGstoryDto> nextGstorydto_;
    Mark favorite_, bookmark_;
    bool isSendingRating_ = false;
};
