// The screens of the app. Each is the layout of its name: assets/scenes/TopScene.xml.
#pragma once

#include "platform/enum_names.h"

// clang-format off
BOOST_DEFINE_ENUM_CLASS(SceneName,
    TopScene, SceneConnectScene, HomeScene, MainScene, TitleScene, MyPageScene, PlayScene, BookshelfScene,
    ClearPopupScene, TitleListScene, MovieScene, StoryScene, PlaySceneNovelMode, StorySceneNovel, SearchTop,
    VoteRankingScene, VoteHomeScene, VoteOfficeScene, PlaySceneChatMode, PlaySceneComicMode, MyRoomScene,
    GachaEventListScene, GachaEventTopScene, GachaEventItemListScene, GachaEventResultScene,
    GachaEventPlayScene, UserRestoreScene, AlbumListScene, SkinScene)
// clang-format on

// The part of the app that the footer marks as the current one.
enum class SelectedFooterButtonType {
    NONE,
    HOME,
    CHALLENGE,
    BOOKSHELF,
    VIP_ROOM,
    MYPAGE,
    VOTEOFFICE,
    MYROOM,
    SEARCH,
    RANKING,
};

// How a story is read. The session keeps it under SessionDataKey::PLAY_MODE.
enum class E_PlayMode { normal = 1, novel = 2 };
