// The picture, name and words of a story on a panel, in the colours of its title.
#pragma once

#include "storydetail/rows/story_row.h"

void FillStoryCard(const Object& panel, const ListedStory& story, const std::string& message);
// Lays out a grid of one line, whose middle is that of the panel.
void CentreLine(Object& grid);
