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
    void SetButtons();
    Task<> RunAction(StoryAction action);
    void ShowPopupStoryDetail();

    int rootStoryId_ = 0, storyId_ = 0;
    Ref<StoryPopup> popup_;
};
