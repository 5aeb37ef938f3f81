// What other screens may open of the titles.
#pragma once

#include "shell/names/scene_name.h"

struct MCharaDto;

namespace Titles {

// Where its page opens: on its first tab, or on the main stories of a character.
struct Place {
    int tab = 0;  // as the server's pages number them
    int character = 0;
};
inline constexpr int kMainStories = 2;

// The page of a title.
void OpenPage(int titleId, Place place = {});
// The next time that it opens, by whatever way.
void SetPage(int titleId, Place place);

// The story that a title begins with, which costs nothing.
int PrologueOf(int titleId);  // 0: there is none
// From its first page. Nothing happens where there is none.
void StartPrologue(int titleId);

// Turns over at a tap. Nothing opens where the character has no card.
void ShowCharacterCard(const MCharaDto& character);

// A film of the server, over the whole screen; then `returnScene` opens. The films of one folder stay on the
// device: a title's id, or another name.
struct PopupsAfterMovie {  // what opens again when it is over
    int story = 0;         // its popup
    std::string page;
};
void PlayMovie(const std::string& url, const std::string& folder, SceneName returnScene,
               PopupsAfterMovie behind = {});

}  // namespace Titles
