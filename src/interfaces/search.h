// What others may open in the search: it is a scene of its own, "SearchTop", and a page of both homes.
//
//     SearchTop::Open(SearchTop::DefaultTab::search);
#pragma once

namespace SearchTop {

// The scene opens the one that the session names. Web pages name them, too: by number.
struct DefaultTab {
    static constexpr int title = 0, search = 1, comment = 2;
};

// The scene, on this tab, wherever the reader has left the search.
void Open(int tab);

}  // namespace SearchTop
