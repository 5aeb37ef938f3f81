// The profile at the top of a reader's page.
#pragma once

#include "platform/scene/object.h"

struct StoryReviewUserPageDao;

// Height of the introduction in layout units. Without an introduction, everything below it moves up by this
// height.
inline constexpr float kIntroductionHeight = 62;

void FillReaderCard(const Object& info, const StoryReviewUserPageDao& reader);

// Returns the month and day, such as "01月05日" for 20010105. For an invalid birthday, returns a text that
// says that none is set.
std::string BirthdayText(int birthday);
