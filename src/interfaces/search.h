// Opens the search. It has its own scene, "SearchTop", and is also a page of both home screens.
#pragma once

namespace SearchTop {

// The tabs of the scene, which the server's web pages also name by these numbers.
struct DefaultTab {
    // `title`: the list of titles; `search`: the search for stories; `comment`: reviews by readers.
    static constexpr int title = 0, search = 1, comment = 2;
};

// Opens the scene on this tab, whichever tab the reader used last.
void Open(int tab);

}  // namespace SearchTop
