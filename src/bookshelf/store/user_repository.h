// The stories that the reader has bought, in the database "user.db". The file belongs to one reader, and is
// deleted when another reader uses the app. Call these functions on the main thread; they write the file on
// another thread.
#pragma once

#include "bookshelf/store/purchased_story.h"
#include "platform/scene/task.h"

namespace UserRepository {

// Opens the file. If it is damaged, belongs to another reader or doesn't match the last fetch, creates a new
// one, and the next fetch loads everything. False if no file can be created.
Task<bool> Open();

// Adds or replaces stories, either all or none. False if the file can't be written.
Task<bool> InsertOrReplace(std::vector<UBookshelfPurchased> stories);

// Stores that the data is complete up to `time`, when the fetch began. The next fetch then loads only later
// changes.
Task<> MarkComplete(std::string time);

bool HasStory(int gstoryId);
// Returns all bought stories, sorted by ID. Stories stored since Open() are at the end.
std::vector<UBookshelfPurchased> SelectAll();

// Deletes the file, so that the next fetch loads everything. If that fails, returns false and changes
// nothing.
bool DeleteAll();

}  // namespace UserRepository
