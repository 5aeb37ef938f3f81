// What others may open in the search: it is a scene of its own, "SearchTop", and a page of both homes.
//
//     SessionData::Set(SessionDataKey::SEARCHTOP_TAB, SearchTop::DefaultTab::search);
//     Start(CommonSceneManager::LoadScene(SceneName::SearchTop));
#pragma once

namespace SearchTop {

enum class DefaultTab { title, search, comment };  // the scene opens the one that the session names

}  // namespace SearchTop
