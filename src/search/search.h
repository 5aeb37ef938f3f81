// What others may open in the search: it is a scene of its own, "SearchTop", and a page of both homes.
//
//     SessionData::Set(SessionDataKey::SEARCHTOP_TAB, SearchTop::DefaultTab::search);
//     Start(CommonSceneManager::LoadScene(SceneName::SearchTop));
#pragma once

namespace SearchTop {

// The scene opens the one that the session names. Web pages name them, too: by number.
struct DefaultTab {
    static constexpr int title = 0, search = 1, comment = 2;
};

}  // namespace SearchTop
