// Filters the new tab: replaces its blocks with a list of stories.
#pragma once

#include "home/screen/tabs/home_tab_container.h"

class NewTabController : public Component {
public:
    static bool HasStories();  // whether there is anything to filter

    // Shows the stories of these titles, or of all titles if there are none. `isOnlyNew`: only stories that
    // the reader hasn't bought. Without any filter, the blocks are shown again.
    void SetLayoutWithTitleFilter(const std::vector<int>& titleIds, bool isOnlyNew);

private:
    void ShowStories(const std::vector<int>& stories);

    Ref<Object> filteredList_;  // null while the blocks are shown
};
