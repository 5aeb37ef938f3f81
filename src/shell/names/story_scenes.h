// What kinds of scenes there are, above all those in which a story is loaded, read and ended.
#pragma once

#include "platform/scene/geometry.h"
#include "platform/scene/scenes.h"
#include "shell/names/scene_name.h"

namespace StoryScenes {

constexpr bool IsLandscape(SceneName scene) {
    using enum SceneName;
    return scene == PlayScene || scene == ClearPopupScene || scene == MovieScene || scene == StoryScene;
}
constexpr bool IsPortrait(SceneName scene) {
    using enum SceneName;
    return scene == PlaySceneNovelMode || scene == StorySceneNovel || scene == PlaySceneChatMode ||
           scene == PlaySceneComicMode;
}
constexpr bool Contain(SceneName scene) { return IsLandscape(scene) || IsPortrait(scene); }

// On a tall screen they lie between two bands; all others fill it from above to below.
constexpr bool IsLetterboxed(SceneName scene) {
    return scene == SceneName::StoryScene || scene == SceneName::PlayScene;
}

// Without the app's bars: stories, the title picture, and the page between this and a restored account.
constexpr bool HasNoBars(SceneName scene) {
    return scene == SceneName::TopScene || scene == SceneName::UserRestoreScene || Contain(scene);
}

// Where the hearts of an event fly, and in the rooms.
constexpr bool IsAtNight(SceneName scene) {
    using enum SceneName;
    return scene == GachaEventPlayScene || scene == GachaEventResultScene || scene == MyRoomScene;
}

// The screens that open again the story's popup from which the reader had left.
constexpr bool ReopensStories(SceneName scene) {
    using enum SceneName;
    return scene == HomeScene || scene == TitleScene || scene == BookshelfScene || scene == AlbumListScene ||
           scene == SearchTop || scene == MyPageScene;
}

// What lies behind a scene while it loads: the title and the stories are the evening's, which ends in the
// dark. None for the app's other screens.
inline std::optional<Color> CoverColor(SceneName scene) {
    constexpr Color kNight{14 / 255.0f, 20 / 255.0f, 56 / 255.0f, 1};
    if (scene == SceneName::ClearPopupScene) return kBlack;
    const bool isDark = scene == SceneName::TopScene || Contain(scene) || IsAtNight(scene);
    return isDark ? std::optional(kNight) : std::nullopt;
}

// Also on the way from one of its scenes to the next.
inline bool IsInStory() {
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene && (Contain(*scene) || scene == SceneName::SceneConnectScene);
}

// Whether a text is on the screen now.
inline bool IsReading() {
    using enum SceneName;
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene == PlayScene || scene == PlaySceneChatMode || scene == PlaySceneNovelMode;
}

}  // namespace StoryScenes
