// What the reader wants to be told of the room: on the home, and by the device when a break is over.
#pragma once

#include "platform/ui/ui.h"

class MyRoomNoticePopup : public Component {
public:
    // Shows how things stand. `buttonNonActionFlag`: 1 where the notice of breaks can't be changed.
    void SetLayout(int buttonNonActionFlag);

    void OnTapScoreClearNoticeChangeButton();
    void OnTapEndofBreakNoticeChangeButton();
    void OnHelpButton();

protected:
    void OnPause(bool paused) override;

private:
    Object& ScoreClear() const;
    Object& EndOfBreak() const;
    void ShowEndOfBreak();
    Task<> SetPushNoticeData(bool isOn);

    bool isAskingDevice_ = false;  // the reader has gone to its settings, to allow notices
};
