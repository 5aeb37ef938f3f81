// Groups of scenes, above all those in which a story is loaded, read and ended.
#pragma once

#include "platform/scene/geometry.h"
#include "platform/scene/scenes.h"
#include "shell/names/scene_name.h"

namespace StoryScenes {

// Scenes of stories in landscape format, and films.
constexpr bool IsLandscapeStory(SceneName scene) {
    using enum SceneName;
    return scene == PlayScene || scene == ClearPopupScene || scene == MovieScene || scene == StoryScene;
}
// Scenes of stories in portrait format. False for the rest of the app, which also has this format.
constexpr bool IsPortraitStory(SceneName scene) {
    using enum SceneName;
    return scene == PlaySceneNovelMode || scene == StorySceneNovel || scene == PlaySceneChatMode ||
           scene == PlaySceneComicMode;
}
constexpr bool Contain(SceneName scene) { return IsLandscapeStory(scene) || IsPortraitStory(scene); }

// On a tall screen, these scenes have bands above and below them.
constexpr bool IsLetterboxed(SceneName scene) {
    return scene == SceneName::StoryScene || scene == SceneName::PlayScene;
}

// Scenes without the app's header and footer.
constexpr bool HasNoBars(SceneName scene) {
    return scene == SceneName::TopScene || scene == SceneName::UserRestoreScene || Contain(scene);
}

constexpr bool HasNightSky(SceneName scene) {
    using enum SceneName;
    return scene == GachaEventPlayScene || scene == GachaEventResultScene || scene == MyRoomScene;
}

// Screens that open the story's popup again when the reader returns from the story.
constexpr bool ReopensStories(SceneName scene) {
    using enum SceneName;
    return scene == HomeScene || scene == TitleScene || scene == BookshelfScene || scene == AlbumListScene ||
           scene == SearchTop || scene == MyPageScene;
}

// The colour of the screen while a scene loads; nullopt if it isn't dark.
inline std::optional<Color> CoverColor(SceneName scene) {
    constexpr Color kNight{14 / 255.0f, 20 / 255.0f, 56 / 255.0f, 1};
    if (scene == SceneName::ClearPopupScene) return kBlack;
    const bool isDark = scene == SceneName::TopScene || Contain(scene) || HasNightSky(scene);
    return isDark ? std::optional(kNight) : std::nullopt;
}

// Also true while SceneConnectScene is shown, for example between two scenes of a story.
inline bool IsInStory() {
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene && (Contain(*scene) || scene == SceneName::SceneConnectScene);
}

// True while the reader reads a chapter as text, not as a comic.
inline bool IsReading() {
    using enum SceneName;
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene == PlayScene || scene == PlaySceneChatMode || scene == PlaySceneNovelMode;
}

}  // namespace StoryScenes
