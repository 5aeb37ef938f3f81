// Opens title pages, prologues, character cards and films.
#pragma once

#include "shell/names/scene_name.h"

struct MCharaDto;

namespace Titles {

// The part of a title's page to show: a tab, or the main stories of a character.
struct PageSection {
    int tab = 0;          // number of the tab, as on the server's web pages
    int characterId = 0;  // shows the main stories of this character; 0 for none
};
inline constexpr int kMainStoriesTab = 2;

void OpenPage(int titleId, PageSection place = {});
// Sets what SceneName::TitleScene shows when it opens next.
void SetNextPage(int titleId, PageSection place);

// Returns the id of the free story that introduces a title, or 0 if there is none.
int PrologueIdOf(int titleId);
// Does nothing if the title has no prologue.
void StartPrologue(int titleId);

// Does nothing if the character has no card.
void ShowCharacterCard(const MCharaDto& character);

struct PopupsAfterMovie {
    int storyId = 0;      // id of the story whose popup opens; 0 for none
    std::string pageUrl;  // address of a web page; empty for none
};
// `folder` is a title's id or another name; only films in the folder that was used last stay on the device.
void PlayMovie(const std::string& url, const std::string& folder, SceneName returnScene,
               PopupsAfterMovie behind = {});

}  // namespace Titles
