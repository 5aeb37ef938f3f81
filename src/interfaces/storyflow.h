// Begins a story, from any screen:
//
//     StoryFlow::Begin({.gstoryId = id, .route = EventLogConfig::ROUTE_BANNER});
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/names/scene_name.h"

// Everything that is needed to begin a story.
struct StoryVisit {
    // What to read: the chapter with the id `scenarioId` or else `chapterId`. If both are 0, the reader
    // continues the story where they stopped, according to the server.
    int gstoryId = 0;
    int scenarioId = 0;
    int chapterId = 0;         // the chapter's own id, for callers that don't know its scenario
    int titleId = 0;           // only sent to the server with `sendsAllIds`
    bool sendsAllIds = false;  // sends all known ids to the server, not only the most specific one

    // How the story is presented, if the caller knows. Otherwise the catalogue or the server decides.
    E_PlayMode playMode = E_PlayMode::normal;
    int storyType = 0;                    // type of the story, such as MGstoryDao::TYPE_CHAT
    std::optional<int> chapterStoryType;  // type of the chapter, if the story mixes text, chats and comics

    // How the reader came to the story, for the event log. By default, the last route is kept.
    std::optional<std::string> route;

    // Where the reader returns after the story, also if they read further chapters.
    std::optional<SceneName> returnTo;  // by default, the current screen
    bool reopensStory = false;          // opens the story's popup on that screen
    std::string returnPageUrl;          // address of a web page to open on that screen
    int dailyFreeId = 0;                // the character of the day who gives the story; 0 for none
    bool isFirstStory = false;          // a new reader's first story: returns to the page of its title
};

namespace SessionDataKey {
inline constexpr SessionKey<StoryVisit> STORY_VISIT;
}

namespace StoryFlow {

// All stories begin with this call.
void Begin(const StoryVisit& visit);
// Continues a story. Without a scenario's id, continues where the reader stopped, according to the app's data
// or else the server.
void Continue(StoryVisit visit);
// Begins the chapter after the last one that was read. Returns false and changes nothing if the server names
// none.
Task<bool> BeginNextChapter(int gstoryId, std::string route);

// Stores the chapter's details. `reply` answers either the request for the script's address or the start of
// the chapter.
void StoreChapter(const Json::Object& reply);

// Forgets which story the reader is in. Call it when they leave it in another way than by its end.
void DeleteVisit();

}  // namespace StoryFlow

namespace AllChoicePanel {  // offers to unlock all answers of a story at once
Task<> Show();              // ends when the reader closes it
}

namespace ShortCutStoryHelper {

// Sets the story that the device's home screen offers to continue.
void SetStory(const Json::Object& storyStartReply);

}  // namespace ShortCutStoryHelper
