// Records the notifications that the app schedules: tag -> seconds until the notification appears.
//
//     std::map<int, int> delays;
//     SetService<Notifications>(std::make_unique<RecordedNotifications>(delays));
#pragma once

#include "platform/device/notifications.h"

struct RecordedNotifications : Notifications {
    std::map<int, int>& delays;
    explicit RecordedNotifications(std::map<int, int>& noted) : delays(noted) {}
    void Schedule(const Notice& notice) override { delays[notice.tag] = notice.delay; }
    void Cancel(int tag) override { delays.erase(tag); }
    void CancelAll() override { delays.clear(); }
};
