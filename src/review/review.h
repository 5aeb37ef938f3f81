// What others may open of what readers say: the comments on a story, over its popup, and the question for a
// rating in the store.
#pragma once

#include "review/data/story_review_list_dao.h"
#include "review/store/store_review_manager.h"

namespace Review {
void ShowList(int gstoryId);
}
