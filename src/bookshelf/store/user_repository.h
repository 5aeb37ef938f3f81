// The stories that the reader has bought, in the file "user.db". It belongs to one reader, and is deleted
// when she starts anew. Main thread only; the file itself is written on another one.
#pragma once

#include "bookshelf/store/purchased_story.h"
#include "platform/scene/task.h"

namespace UserRepository {

// Makes the file anew where it is damaged, older than the last fetch or somebody else's; the next fetch
// brings everything again then. False: there is no room for it.
Task<bool> Open();

// In place of what was known of them. All or none; false where the file can't be written.
Task<bool> InsertOrReplace(std::vector<UBookshelfPurchased> stories);

// All that the server knew at that time is here: the next fetch asks for what has changed since.
Task<> Complete(std::string time);

bool Has(int gstoryId);
std::vector<UBookshelfPurchased> SelectAll();  // in the order in which they came first

// The bookshelf asks for everything anew then. False, and nothing is changed, where the file stays.
bool DeleteAll();

}  // namespace UserRepository
