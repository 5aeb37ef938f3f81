// The base class of the older and the new home screen. It loads the data, opens popups and the first tab, and
// loads the home's data again when a time sale ends.
#pragma once

#include "home/screen/tabs/home_page.h"

class HomeScreen : public Component {
public:
    // The number of the popup panel's children while no popup is open.
    static constexpr std::size_t POPUP_DEFAULT_OBJECT_COUNT = 2;

    static HomeScreen* Singleton();  // null while another screen is open
    // Whether the home screen that is open now has the new design. MasterDao::IsNewHomeNext tells which
    // design opens next time.
    static bool IsRenewed();

    virtual std::span<const HomePage> Pages() const = 0;
    virtual std::string_view TabName(int tab) const = 0;  // name in the log; empty if there is no such tab
    // Height of the gap between the footer and what is above it, in units. Only the older home screen has
    // this gap.
    float GapAboveFooter() const { return IsRenewed() ? 0 : 22; }
    virtual void OnSelectTab(int tabId);
    virtual void OnTabChanged([[maybe_unused]] int tab) {}
    virtual void UpdateTabBadges() {}

    // Whether the first popups are closed, so that tutorials can start.
    bool CanStartTutorials() const { return tutorialStartFlag_; }

protected:
    void OnCreate() override;
    void OnStart() override;

    virtual void OnDataLoaded() {}
    virtual int TakeFirstTab() = 0;

private:
    Task<> Begin();
    Task<> CheckForNews();
    void SetFooterBadge() const;
    Task<> ReloadAfterSale();
    Task<> Reload();
    void ResetHomeTab();

    bool tutorialStartFlag_ = false;
};
