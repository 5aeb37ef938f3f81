// The pages of a home stand side by side in a row that slides. A page is made when its tab is first chosen.
#pragma once

#include "home/screen/controls/home_scrolling.h"
#include "home/screen/tabs/home_page.h"

class HomePages : public Component {
public:
    bool HasPage(int tabId) const { return Find(tabId) != nullptr; }
    void OnSelectTab(int tabId);  // nothing happens where it has no page

    // The tab that was open last in this run; 0 for none. What the other home kept doesn't count: its numbers
    // mean other tabs.
    int LastTab() const;
    void ResetHomeTab();  // builds the free, the new and the feature page anew

    Ref<ScrollView> contentsPanel;
    Ref<Object> slideContainer;  // with "FreeContainer" and so on
    Ref<Object> tabs;            // with "FreeTab" and so on, and the marker "Bar"
    Ref<Object> titleFilter;     // of the new stories

protected:
    void OnCreate() override;

private:
    const HomePage* Find(int tab) const;
    Task<> ChangeTab(int nextTab);
    Task<> Rebuild();
    void Leave(const HomePage& page);
    void Enter(const HomePage& page);
    void ShowBars(const HomePage& page) const;
    void MarkTab(const HomePage& page, bool chosen) const;
    void MoveMarker(const Object* tab) const;
    Object* Container(const HomePage& page) const;

    int nowSelectTab_ = 0;  // none
    int wantedTab_ = 0;     // that was tapped last
    bool isTabChanging_ = false;
};
