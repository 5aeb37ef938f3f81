// Which notices the reader wants. The server keeps that; what it last said is in User().pushNoticeList.
#pragma once

#include "platform/ui/ui.h"

class NotificationSettingPopup : public Component {
public:
    static void Open();

    void OnTapSwitch(int type);

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;

private:
    enum Type { All = 1, Whole, Title, Subscription, DailyFree, EndOfBreak, Swoonpick };

    struct Change {
        int type = 0, titleId = 0;  // 0: of all titles
        bool isOn = false;
    };

    Task<> ShowPopuptask();
    void Show() const;
    void Tap(const Change& change);
    Task<> Switch(Change change);
    Task<> SetPushNoticeData(Change change);
    Task<> ComeBack();

    std::optional<Change> pending_;  // until the device allows notices
};
