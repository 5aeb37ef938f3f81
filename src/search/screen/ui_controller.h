// The search: the list of titles, the search by words and tags, and the reviews, each behind its tab. It is a
// scene of its own and a page of both homes.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/scroll_view.h"

namespace SearchTop {

class UIController : public Component, public SceneSingleton<UIController> {
public:
    void Tab_SwithToTitle();
    void Tab_SwithToSearch();
    void Tab_SwithToComment();
    void Tab_SwithToSearchTitle(int tagId);  // searches the titles that carry the tag

    static bool IsInRenewedHome();  // as one of its pages

    Ref<Object> tabs, titles, search, comment;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void PlaceList(Object& list) const;
    int FirstTab() const;
    void Open(int tab);
    void Show(int tab);
    void Report(const char* button);

    Ref<ScrollView> home_;  // whose page it is; null in a scene of its own
    float homeHeight_ = 0;
    bool wasOpen_ = false;
};

}  // namespace SearchTop
