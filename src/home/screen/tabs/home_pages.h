// The tabs of the older home. Their pages stand side by side in a row that slides; a page is made when it is
// first shown.
#pragma once

#include "home/screen/controls/home_scrolling.h"

// As the server numbers them.
BOOST_DEFINE_ENUM_CLASS(HomeTab, DEFAULT, SEARCH, FREE, NEW, FEATURE, RANKING)

class HomePages : public Component {
public:
    using TAB = HomeTab;
    bool IsBuilt(int tabId) const;  // whether the app has this tab
    void OnSelectTab(int tabId);    // nothing happens where it hasn't
    void OnSearchTab() { OnSelectTab(static_cast<int>(TAB::SEARCH)); }
    void OnFreeTab() { OnSelectTab(static_cast<int>(TAB::FREE)); }
    void OnNewTab() { OnSelectTab(static_cast<int>(TAB::NEW)); }
    void OnFeatureTab() { OnSelectTab(static_cast<int>(TAB::FEATURE)); }
    void OnRankingTab() { OnSelectTab(static_cast<int>(TAB::RANKING)); }
    void ResetHomeTab();

    Ref<ScrollView> contentsPanel;
    Ref<Object> slideContainer;  // with "FreeContainer" and so on
    Ref<Object> tabs;            // with "FreeTab" and so on, and the marker "Bar"

private:
    struct Page;
    static const Page* Find(TAB tab);
    Task<> ChangeTab(TAB nextTab);
    void Leave(const Page& page);
    void Enter(const Page& page);
    void MarkTab(const Page& page, bool chosen) const;
    Object* Container(const Page& page) const;

    TAB nowSelectTab = TAB::DEFAULT;  // none
    bool isTabChanging = false;
};
