// The page of an event: what it is about, how much of it the reader has, and the way to send hearts.
#pragma once

#include "gacha/event/play_buttons.h"

class GachaEventTopSceneController : public Component {
public:
    void OnBackButton();
    void OnRoomButton();
    void OnHelpIcon();
    void OnItemInfoButton();
    void OnInfoItemComplete();

    Ref<Object> page;
    Ref<GachaPlayButtons> buttons;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    Task<> OfferMembership();
    Task<> Reload();
    Task<> FollowEnd();
    void SetLayout(const GachaEventTopDto& event);
    void ShowState(const GachaEventTopDto& event);

    void OnGachaPlayButton(GACHA_TYPE type);
    void OnReleaseGacha();
    void OnMemberOnlyGacha();
    Task<> Play(GACHA_TYPE type);

    int mGachaId_ = 0;
};
