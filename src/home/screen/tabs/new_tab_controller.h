// Puts a list of some of the new stories in place of the blocks of the new tab.
#pragma once

#include "home/screen/tabs/home_tab_container.h"

class NewTabController : public Component {
public:
    static bool HasStories();  // whether there is anything to choose from

    // Those of these titles, or of all when there is none; `isOnlyNew`: that the reader hasn't bought.
    // Without either the blocks come back.
    void SetLayoutWithTitleFilter(const std::vector<int>& titleIds, bool isOnlyNew);

private:
    void ShowStories(const std::vector<int>& stories);

    Ref<Object> result_;
};
