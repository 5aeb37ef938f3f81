// The home as its blocks, tabs and popups know it, whichever of its two generations is used. What both do is
// here: they fetch what the home shows, open what waits for the reader, then the tab, and fetch everything
// anew when a time sale ends.
#pragma once

#include "home/screen/tabs/home_page.h"

class HomeScreen : public Component {
public:
    static constexpr std::size_t POPUP_DEFAULT_OBJECT_COUNT =
        2;  // children of the popup panel without popups

    static HomeScreen* Singleton();  // null while another scene is there
    static bool IsRenewed();         // which one is open. Which is loaded next: MasterDao::IsHomeRenewed

    virtual std::span<const HomePage> Pages() const = 0;
    virtual std::string_view TabName(int tab) const = 0;  // for the logs; empty for a number without a tab
    float CallOutHeight() const { return IsRenewed() ? 0 : 22; }  // units, above the buttons in the footer
    virtual void OnSelectTab(int tabId);
    virtual void OnTabChanged([[maybe_unused]] int tab) {}
    virtual void UpdateTabBadges() {}  // at tabs that lead to other screens

    bool HasTutorialStarted() const { return tutorialStartFlag_; }

protected:
    void OnCreate() override;
    void OnStart() override;

    virtual void OnDataCame() {}
    virtual int FirstTab() const = 0;

private:
    Task<> Begin();
    Task<> CheckUser();
    void SetFooterBadge() const;
    Task<> FollowSale();
    Task<> Reload();
    void ResetHomeTab();

    bool tutorialStartFlag_ = false;
};
