// Writes a chapter as the engine's XML script.
#pragma once

#include "sample/packer/package/picture.h"
#include "sample/packer/stage/chapter_assets.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

struct Script {
    std::string xml;
    std::set<Picture> pictures;
    std::set<std::string> animations;
};

// `id` is the script's id, `title` the chapter's title.
Script WriteScript(const std::string& id, const std::string& title, const std::vector<Sheet>& sheets,
                   const Cast& cast, StoryForm form = StoryForm::Stage);

// The names of the files that a chat shows next to its texts: the speaker's face, and a drawing that is sent
// as a message.
std::string IconFileName(const std::string& drawing);
std::string StampFileName(const std::string& drawing);

}  // namespace StoryPacker
