// The road into a story, for the screens that open one:
//
//     StoryFlow::Begin({.gstoryId = id, .route = EventLogConfig::ROUTE_BANNER});
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/names/scene_name.h"

// Everything that a story begins with. What stays empty holds nothing of the story before.
struct StoryVisit {
    // What to read. The narrowest of them counts: a chapter by its scenario or its own number or, without
    // either, the story from where the server knows the reader to be.
    int gstoryId = 0;
    int scenarioId = 0;
    int chapterId = 0;
    int titleId = 0;
    bool tellsAll = false;  // the server hears all that is known, and not only the narrowest

    // How it is read, where the reader's screen knows it. Otherwise the catalogue and the server do.
    E_PlayMode playMode = E_PlayMode::normal;
    int storyType = 0;
    std::optional<int> chapterStoryType;  // where a story mixes prose, chats and comics

    // How the reader came to it, for the event log. Without it the last route stays.
    std::optional<std::string> route;

    // What its end leads to. After further chapters the reader still comes back to what the first one led to.
    std::optional<SceneName> returnTo;  // instead of the screen that the reader is on
    bool reopensStory = false;          // the story's popup
    std::string page;                   // the web page that it began from, which opens again
    int dailyFreeId = 0;                // the character of the day, whose gift it is
    bool isFirst = false;               // a new reader's: the page of its title
};

namespace SessionDataKey {
inline constexpr SessionKey<StoryVisit> STORY_VISIT;  // that has begun, for the call for its script
}

namespace StoryFlow {

// Into the story, from a screen or a popup of it. The only place that says which one begins.
void Begin(const StoryVisit& visit);
// Without a scenario: where the reader stopped, as far as the app knows; else the server does.
void GoOn(StoryVisit visit);
// Into the chapter after the one that was read. False, with nothing changed, where the server names none.
Task<bool> BeginNextChapter(int gstoryId, std::string route);

// What the server says of a chapter when it names the script, and again when it starts.
void NoteChapter(const Json::Object& reply);

// Nobody is reading any more, and the reader is on another way than the one that the end would lead to.
void ForgetVisit();

}  // namespace StoryFlow

namespace AllChoicePanel {  // offers all answers of a story at once
Task<> Show();              // ends when the reader has closed it
}

namespace ShortCutStoryHelper {

// The story that the device's home screen offers to go on with.
void SetStory(const Json::Object& storyStartReply);

}  // namespace ShortCutStoryHelper
