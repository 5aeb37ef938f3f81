// The home's pages, side by side in a row that slides. A page is created when its tab is first chosen.
#pragma once

#include "home/screen/controls/home_scrolling.h"
#include "home/screen/tabs/home_page.h"

class HomePages : public Component {
public:
    bool HasPage(int tabId) const { return FindPage(tabId) != nullptr; }
    void OnSelectTab(int tabId);  // opens the tab's page; does nothing if it has none

    // The tab that was open last in this run; 0 for none. Also 0 after a change between the older and the new
    // home screen, as they number their tabs differently.
    int LastTab() const;
    void ResetHomeTab();  // builds the free, the new and the feature page again

    Ref<ScrollView> contentsPanel;
    Ref<Object> slideContainer;  // contains the pages: "FreeContainer" and so on
    Ref<Object> tabs;            // contains the tabs, "FreeTab" and so on, and the marker "Bar"
    Ref<Object> titleFilter;

protected:
    void OnCreate() override;

private:
    const HomePage* FindPage(int tab) const;
    Task<> ChangeTab(int nextTab);
    Task<> Rebuild();
    void HidePage(const HomePage& page);
    void ShowPage(const HomePage& page);
    void UpdateHeaderAndFooter(const HomePage& page) const;
    void HighlightTab(const HomePage& page, bool chosen) const;
    void MoveMarker(const Object* tab) const;
    Object* PageContainer(const HomePage& page) const;

    int nowSelectTab_ = 0;   // the current page's tab; 0 for none
    int lastTappedTab_ = 0;  // its page may not be open yet
    bool isTabChanging_ = false;
};
