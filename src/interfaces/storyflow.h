// The road into a story, for the screens that open one:
//
//     StoryFlow::Begin({.gstoryId = id, .route = EventLogConfig::ROUTE_BANNER});
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/names/scene_name.h"

// All that is needed to begin a story. Empty fields don't keep values of the previous one.
struct StoryVisit {
    // What to read. The most specific id counts: the chapter's (scenarioId or chapterId), or else the
    // story's, which continues where the server has the reader.
    int gstoryId = 0;
    int scenarioId = 0;
    int chapterId = 0;
    int titleId = 0;
    bool tellsAll = false;  // sends all known ids, not only the most specific one

    // How it is read, if the caller knows. Otherwise the catalogue or the server decides.
    E_PlayMode playMode = E_PlayMode::normal;
    int storyType = 0;
    std::optional<int> chapterStoryType;  // where a story mixes prose, chats and comics

    // How the reader came to it, for the event log. Without it the last route stays.
    std::optional<std::string> route;

    // Where the reader returns at the end, also after reading further chapters.
    std::optional<SceneName> returnTo;  // instead of the screen that the reader is on
    bool reopensStory = false;          // the story's popup
    std::string page;                   // the web page that it began from, which opens again
    int dailyFreeId = 0;                // the character of the day, whose gift it is
    bool isFirst = false;               // a new reader's: the page of its title
};

namespace SessionDataKey {
inline constexpr SessionKey<StoryVisit> STORY_VISIT;  // the current one, for the call for its script
}

namespace StoryFlow {

// Opens the story, from a screen or a popup. Nothing else sets which story begins.
void Begin(const StoryVisit& visit);
// Without a scenario: where the reader stopped, as far as the app knows; else the server does.
void GoOn(StoryVisit visit);
// Into the chapter after the one that was read. False, with nothing changed, where the server names none.
Task<bool> BeginNextChapter(int gstoryId, std::string route);

// What the server says of a chapter when it names the script, and again when it starts.
void NoteChapter(const Json::Object& reply);

// Call it when the reader leaves a story in another way than by its end.
void ForgetVisit();

}  // namespace StoryFlow

namespace AllChoicePanel {  // offers all answers of a story at once
Task<> Show();              // ends when the reader has closed it
}

namespace ShortCutStoryHelper {

// The story that the device's home screen offers to go on with.
void SetStory(const Json::Object& storyStartReply);

}  // namespace ShortCutStoryHelper
