// Shows a story on a panel: its picture, name and a message, in the colours of its title.
#pragma once

#include "shared/story/story_row.h"

// `message`: a text below the name. `name` is used instead of the catalogue's name, which may differ or be
// missing.
void FillStoryCard(const Object& panel, const ListedStory& story, const std::string& message,
                   const std::string& name = {});
// Gives the panel's "ReadButton" the colours of the story's title.
void ColorReadButton(const Object& panel, const ListedStory& story);
void ColorButton(const Object& button, const Color& face, const Color& text);  // `face`: the background
