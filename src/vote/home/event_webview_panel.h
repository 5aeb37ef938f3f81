// Information about a vote that hasn't begun: a web page within the vote's main screen. It is hidden while a
// popup is open.
#pragma once

#include "shell/web/web_view_popup.h"

class EventWebviewPanel : public WebViewPopup {
public:
    void callbackAction(const std::string& catchEvent) override;
    void Close() override {}  // the page stays open as long as its screen
    std::string StoryRoute() const override;
    bool ReportsLinks() const override { return false; }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void Fit() override;
    bool IsCovered() const override;
};
