// Information about a vote that hasn't begun: a web page within the vote's main screen. It is hidden while a
// popup is open.
#pragma once

#include "shell/web/web_view_popup.h"

class EventWebviewPanel : public WebViewPopup {
public:
    void callbackAction(const std::string& catchEvent) override;  // runs a command that the page has sent
    void Close() override {}                                      // the page stays open as long as its screen
    std::string StoryRoute() const override;              // says for statistics where a story was opened
    bool ReportsLinks() const override { return false; }  // taps on links aren't reported

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void Fit() override;              // fits the page to its place on the screen
    bool IsCovered() const override;  // true while a popup is open
};
