// The titles whose stories have brought the reader pictures, or may do so.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/arrangement.h"

class AlbumListSceneController : public Component {
public:
    void OnChangePullDown();

    Ref<Grid> titleGrid;
    Ref<PullDown> sort;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    void SetTitleList();
    void CreateTitleButton(int titleId);
    Task<> ShowPictures(int titleId);
    static Task<> ShowStory(int gstoryId);

    std::vector<int> titles_;
};
