// The road into a story, for the screens that open one:
//
//     StoryHelper::SetContinueSession(gstoryId, User().GetGstoryContinueScenario(gstoryId));
//     StoryHelper::SetSpecialStorySession(story.storyType,
//     User().GetGstoryContinueChapterStoryType(gstoryId));
//     Start(CommonSceneManager::LoadScene(SceneName::StoryScene));
#pragma once

#include "core/json/json.h"

namespace StoryHelper {

// What to read: a scenario or, where that is 0, the story from where the server knows the reader to be.
void SetContinueSession(int gstoryId, int scenarioId);

// Which reader it wants: by the story's type, and by the chapter's own (0: none) where a story mixes them.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper

// The story that the device's home screen offers to go on with: the last one that was started.
namespace ShortCutStoryHelper {

void SetStory(const Json::Object& storyStartReply);

}  // namespace ShortCutStoryHelper
