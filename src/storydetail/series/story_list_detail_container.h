// One row in a story's popup, not the list: a story of the series, with buttons to read or get it.
#pragma once

#include "platform/scene/component.h"
#include "shared/story/story_action.h"
#include "storydetail/data/story_info.h"

class StoryPopup;

class StoryListDetailContainer : public Component {
public:
    // Shows one story of the series in this row. Returns false if the catalogue doesn't have it.
    bool CreateMainStorySeries(int index, const GStoryChartListDto& entry, int rootStoryId,
                               StoryPopup& popup);

private:
    void SetButtons();                     // shows the buttons to read or get the story
    Task<> RunAction(StoryAction action);  // runs a button's action, such as starting a chapter
    void ShowPopupStoryDetail();

    int rootStoryId_ = 0, storyId_ = 0;  // the popup's story, and the row's story
    Ref<StoryPopup> popup_;              // the popup that contains this row
};
