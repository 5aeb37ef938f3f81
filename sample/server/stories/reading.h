// What a user's state says of the stories that they read.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

inline constexpr int kNoSuchStory = 404;

// Parts of the state.
inline constexpr char kBookmarks[] = "bookmarks";    // story -> the scenario to go on with
inline constexpr char kRead[] = "read";              // scenario -> when it was first read to its end
inline constexpr char kReadDaily[] = "daily_read";   // ... as the day's chapter
inline constexpr char kLove[] = "love";              // story -> hearts that the chosen answers cost
inline constexpr char kFavourites[] = "favourites";  // story -> 1, or 0 again
inline constexpr char kFavouriteCharacters[] = "favourite_characters";

// What counts for challenges and campaigns counts from when it was done, not from when somebody looks.
void NoteTime(Request& request, const char* part, int id);  // the first one stays
std::vector<DateTime> TimesOf(const Request& request, const char* part, int title = 0);  // in their order
// The app sends the mark as it was. `isOf` says whether what has that number belongs to a title.
Json::Object ToggleMark(Request& request, const char* part, std::string_view idField,
                        bool (*isOf)(const Title& title, int id));
bool HasCharacter(const Title& title, int id);

bool HasRead(const Request& request, const Story& story);  // a chapter of it

std::vector<int> BegunStories(const User& user);  // in the order in which each was begun last
void NoteBegun(User& user, int story);

// The chapter at the reader's bookmark, or the first one. Behind one that was read lies the next, also where
// it is for sale; a special ending once it is earned.
StoryPosition Bookmark(const Request& request, const StoryPosition& story);
// Begun, and not finished.
bool IsGoingOn(const Request& request, const StoryPosition& story);
// Nothing is left to go on with: the next visit begins anew.
bool IsFinished(const Request& request, const StoryPosition& story);
// Where it begins: at the bookmark, or with the first chapter.
StoryPosition NextVisit(const Request& request, const StoryPosition& story);

}  // namespace Sample
