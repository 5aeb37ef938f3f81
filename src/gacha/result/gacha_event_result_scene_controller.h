// What came back for the reader's hearts, how much of the event they have now, and the way on.
#pragma once

#include "gacha/result/reveal.h"

class GachaEventResultSceneController : public Component {
public:
    void OnGachaPlayButton();
    void OnEventTopButton();
    void OnItemListButton();
    void OnSkipButton();

    Ref<GachaResultEffectController> effectController;
    Ref<Object> page;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    Task<> ShowSum();  // all items of a large play, then each bonus
    Task<> PlayAgain();
    void OnFinish();
    void OnClickItemIcon(const GetItemInfoDto& item);
    void ShowMeter(int count) const;

    int gachaSeriesId_ = 0;
};
