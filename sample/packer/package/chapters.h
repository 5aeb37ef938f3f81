// Makes packages of screenplays.
#pragma once

#include "sample/packer/catalogue/catalogue.h"
#include "sample/packer/package/plan.h"

namespace StoryPacker {

// Where a story's own files are, below the target.
std::filesystem::path FolderOf(const Title& title, const Story& story);

// All chapters of a title, with the pictures that chats and comics show beside them.
void AddChapters(const Title& title, const Catalogue& catalogue, Plan& plan);

}  // namespace StoryPacker
