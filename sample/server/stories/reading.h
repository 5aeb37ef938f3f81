// What a reader has read, and their favourites.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

inline constexpr int kNoSuchStory = 404;

// Keys in the user's state.
inline constexpr char kBookmarks[] = "bookmarks";    // story -> scenario of the chapter to continue with
inline constexpr char kRead[] = "read";              // scenario -> when the reader first finished it
inline constexpr char kReadDaily[] = "daily_read";   // scenario -> when first finished as daily free chapter
inline constexpr char kLove[] = "love";              // story -> hearts that the reader's answers cost
inline constexpr char kFavourites[] = "favourites";  // story -> 1, or 0 if it was removed
inline constexpr char kFavouriteCharacters[] = "favourite_characters";  // character -> 1, or 0 if removed

// Saves when the reader first did something, since challenges and campaigns may only check it later. `part`:
// what they did, such as kRead.
void SaveFirstTime(Request& request, const char* part, int id);
// When the reader first did each of these things, earliest first. `title`: only for chapters of this title;
// 0: all.
std::vector<DateTime> FirstTimes(const Request& request, const char* part, int title = 0);
// Sets or removes a mark, such as a favourite. The app sends the state before the tap. The call is refused if
// `isOf` returns false for all titles, because the id is then unknown.
Json::Object ToggleMark(Request& request, const char* part, std::string_view idField,
                        bool (*isOf)(const Title& title, int id));
bool HasCharacter(const Title& title, int id);

bool HasRead(const Request& request, const Story& story);  // true if at least one chapter was finished

std::vector<int> StartedStories(const User& user);  // the most recently started one is last
void SaveStartedStory(User& user, int story);

// The chapter to continue with; the first one if the reader hasn't started the story. It may be a chapter
// that must be bought, but not a special ending that the reader hasn't earned.
StoryPosition Bookmark(const Request& request, const StoryPosition& story);
bool IsInProgress(const Request& request, const StoryPosition& story);
// Whether nothing is left to read. Then the next visit starts again from the first chapter.
bool IsFinished(const Request& request, const StoryPosition& story);
// The chapter with which the next visit starts: the bookmark, or the first chapter if the story is finished
// or must be bought to continue.
StoryPosition NextVisitStart(const Request& request, const StoryPosition& story);

}  // namespace Sample
