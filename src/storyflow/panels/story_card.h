// The picture, name and words of a story on a panel, in the colours of its title.
#pragma once

#include "shared/story/story_row.h"

// `name`: where the server calls the story otherwise than the catalogue, or the catalogue lacks it.
void FillStoryCard(const Object& panel, const ListedStory& story, const std::string& message,
                   const std::string& name = {});
// The same for the way on, "ReadButton".
void ColorReadButton(const Object& panel, const ListedStory& story);
void ColorButton(const Object& button, const Color& face, const Color& text);
