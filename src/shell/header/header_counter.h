// Covers the header's points or hearts, and counts up when the balance grows.
#pragma once

#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

class HeaderCounter : public Component {
public:
    std::string coveredPath;  // path of the header's points or hearts, which this counter covers
    Ref<Object> icon;
    Ref<Object> number;

    // Shows the panel's counters for what the reader gets: its "PointCounter", its "HeartCounter" or both.
    static void ShowForGain(const Object& panel, CurrencyAmount gain);

protected:
    void OnUpdate() override;

private:
    void Show();
    int Balance() const;

    int targetBalance_ = 0;
};
