// Tells whether readers can rate and review a type of story.
#pragma once

#include "state/master/master_dao.h"

inline bool CanBeRated(int storyType) {
    constexpr std::array kWithout{MGstoryDao::TYPE_PROLOGUE, MGstoryDao::TYPE_COMPLETE,
                                  MGstoryDao::TYPE_CAPITALIZATION, MGstoryDao::TYPE_NO_REVIEW,
                                  MGstoryDao::TYPE_WEB};
    return std::ranges::count(kWithout, storyType) == 0;
}
