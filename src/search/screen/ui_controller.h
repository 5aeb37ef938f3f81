// The search, with tabs for the list of titles, the search by words and tags, and the reviews. It is a screen
// of its own and a page of the home.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/scroll_view.h"

namespace SearchTop {

class UIController : public Component, public SceneSingleton<UIController> {
public:
    void Tab_SwithToTitle();
    void Tab_SwithToSearch();
    void Tab_SwithToComment();
    void Tab_SwithToSearchTitle(int tagId);  // searches for titles with this tag

    static bool IsInRenewedHome();  // whether the search is a page of the renewed home

    Ref<Object> tabs, titles, search, comment;  // the bar with the tabs, and their contents

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void PlaceList(Object& list) const;
    int FirstTab() const;
    void OpenTab(int tab);
    void ShowPanel(int tab);
    void Report(const char* button);

    Ref<ScrollView> home_;  // the home's list that contains the search; null if it is a screen of its own
    float homeHeight_ = 0;  // the height of home_ in the last frame
    bool wasOpen_ = false;
};

}  // namespace SearchTop
