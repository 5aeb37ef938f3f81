// The head of a reader's page: who she is.
#pragma once

#include "platform/scene/object.h"

struct StoryReviewUserPageDao;

inline constexpr float kIntroductionHeight = 62;  // units, which are free where she has written none

void ShowReader(const Object& info, const StoryReviewUserPageDao& reader);

// "01月05日", or that there is none. The birthday comes as 20010105.
std::string BirthdayText(int birthday);
