// Stars for the story that was read, and the way into the next one.
#pragma once

#include "platform/scene/component.h"
#include "shared/story/story_row.h"
#include "storyflow/data/next_detail.h"

class NextStoryPopup : public Component {
public:
    static Task<> ShowPopup();  // asks the server first

    void Show(const ListedStory& next, const std::optional<StoryEndNextDetailDto>& detail);

    void OnFavoriteButton();
    void OnBookmarkButton();
    void OnRecommendButton();  // to write what one thinks of the story that was read
    void OnReadButton();
    void OnCloseButton();

private:
    void ShowMarks();
    struct Mark {
        const char* path = "";
        int id = 0;
        int value = 0;       // 1: it is set
        bool isDone = true;  // the server isn't being told
    };
    void Turn(Mark& mark);
    Task<> Tell(Mark& mark);
    Task<> Leave(bool readsOn);

    Json::Shared<MGstoryDto> nextGstorydto_;
    Mark favorite_, bookmark_;  // of the next story's character, and to read it later
    bool isLeaving_ = false;
};
