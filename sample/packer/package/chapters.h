// Converts screenplays to story packages.
#pragma once

#include "sample/packer/catalogue/catalogue.h"
#include "sample/packer/package/plan.h"

namespace StoryPacker {

// The path of a story's files in the target folder.
std::filesystem::path FolderOf(const Title& title, const Story& story);

// Adds all chapters of a title to the plan, with the pictures for chats and comics.
void AddChapters(const Title& title, const Catalogue& catalogue, OutputPlan& plan);

}  // namespace StoryPacker
