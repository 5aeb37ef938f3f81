// The renewed home: it opens with what the editors put forward. Ranking and search are in the footer; beside
// the free and the new stories the tabs lead to other parts of the app.
#pragma once

#include "home/screen/home_screen.h"
#include "shell/header/home_tabs.h"

namespace Main {

class MainSceneController : public HomeScreen, public HomeTabs {
public:
    HomeBlockKinds BlockKinds() const override { return kRenewedHomeBlocks; }
    std::span<const HomePage> Pages() const override;
    std::string_view TabName(int tab) const override;
    bool IsRenewed() const override { return true; }
    void SelectTab(TAB tab) override { OnSelectTab(static_cast<int>(tab)); }
    void OnSelectTab(int tabId) override;
    void OnTabChanged(int tab) override;
    void ShowMarks() override;

    void OnVipTab();
    void OnChallengeTab();
    void OnCampaignTab();  // all promotions, or the news

protected:
    void OnCreate() override;
    void OnDataCame() override;
    int FirstTab() const override;

private:
    const Object& Tabs() const;
    void ShowTabBadges() const;
};

}  // namespace Main
