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

    // Whether the search is a tab of the new home screen, and not of the older one or a screen of its own.
    static bool IsInRenewedHome();

    Ref<Object> tabs, titles, search, comment;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void PlaceList(Object& list) const;
    int FirstTab() const;
    void OpenTab(int tab);  // a SearchTop::DefaultTab
    void ShowPanel(int tab);
    void LogTap(const char* button);

    // The home's list that contains the search; null if the search is a screen of its own.
    Ref<ScrollView> homeList_;
    float lastListHeight_ = 0;
    bool wasOpen_ = false;
};

}  // namespace SearchTop
