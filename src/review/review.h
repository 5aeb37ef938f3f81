// What others may open of what readers say: the comments on a story, over its popup.
#pragma once

#include "review/data/story_review_list_dao.h"

namespace Review {
void ShowList(int gstoryId);
}
