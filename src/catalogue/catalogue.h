// What other screens may open of the titles.
#pragma once

#include "shell/scenes/scene_name.h"

class Component;
struct MCharaDto;

namespace Titles {

// The page of a title. `screen` is the one that the reader leaves.
void OpenPage(Component& screen, int titleId);

// Turns over at a tap. Nothing opens where the character has no card.
void ShowCharacterCard(const MCharaDto& character);

// A film of the server, over the whole screen; then `returnScene` opens. The films of one folder stay on the
// device: a title's id, or another name.
void PlayMovie(const std::string& url, const std::string& folder, SceneName returnScene);

}  // namespace Titles
