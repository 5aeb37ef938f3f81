// Notes what the device would show later.
#pragma once

#include "platform/device/notifications.h"

class Notebook : public Notifications {
public:
    explicit Notebook(std::vector<std::string>& lines) : lines_(lines) {}
    void Schedule(const Notice& notice) override {
        lines_.push_back(fmt::format("{} in {}", notice.tag, notice.delay));
    }
    void Cancel(int tag) override { lines_.push_back(fmt::format("{} off", tag)); }

private:
    std::vector<std::string>& lines_;
};
