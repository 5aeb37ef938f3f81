// The screens of the app. Each has a layout with the same name, for example assets/scenes/TopScene.xml. Only
// TitleListScene has none, because the list of titles is a tab of SearchTop.
//
// TopScene is the title screen, and TitleScene the page of a title. HomeScene also stands for the new home
// screen, whose layout is MainScene. SceneConnectScene is an empty screen between two others. StoryScene and
// StorySceneNovel load a chapter, the PlayScenes show it, and ClearPopupScene follows it. The VoteScenes
// belong to the event in which readers vote, the GachaEventScenes to events in which they win items.
#pragma once

#include "core/storage/session_data_key.h"
#include "platform/enum_names.h"

// clang-format off
BOOST_DEFINE_ENUM_CLASS(SceneName,
    TopScene, SceneConnectScene, HomeScene, MainScene, TitleScene, MyPageScene, PlayScene, BookshelfScene,
    ClearPopupScene, TitleListScene, MovieScene, StoryScene, PlaySceneNovelMode, StorySceneNovel, SearchTop,
    VoteRankingScene, VoteHomeScene, VoteOfficeScene, PlaySceneChatMode, PlaySceneComicMode, MyRoomScene,
    GachaEventListScene, GachaEventTopScene, GachaEventItemListScene, GachaEventResultScene,
    GachaEventPlayScene, UserRestoreScene, AlbumListScene, SkinScene)
// clang-format on

enum class SelectedFooterButtonType {
    NONE,
    HOME,
    CHALLENGE,
    BOOKSHELF,
    VIP_ROOM,  // not used; the reader's room is MYROOM
    MYPAGE,
    VOTEOFFICE,  // the vote event, which has no button in the footer
    MYROOM,
    SEARCH,
    RANKING,
};

// How a story is shown: over the whole landscape screen, or like a book in portrait format.
enum class E_PlayMode { normal = 1, novel = 2 };

namespace SessionDataKey {
inline constexpr SessionKey<SceneName> SCENE_NAME;  // the current scene; in a story, the one to return to
inline constexpr SessionKey<SceneName> MOVIE_RETURN_SCENE;
inline constexpr SessionKey<SceneName> REAL_NOW_SCENE_NAME;  // the scene that SceneConnectScene opened last
inline constexpr SessionKey<SceneName> NEXT_SCENE_NAME;      // the target of a scene change, until it opens
inline constexpr SessionKey<E_PlayMode> PLAY_MODE;
}  // namespace SessionDataKey
