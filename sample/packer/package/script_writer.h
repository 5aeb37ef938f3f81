// Writes a performed chapter as the engine's XML script.
#pragma once

#include "sample/packer/package/picture.h"
#include "sample/packer/stage/props.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

struct Script {
    std::string xml;
    std::set<Picture> pictures;  // that it names
};

Script WriteScript(const std::string& id, const std::string& title, const std::vector<Sheet>& sheets,
                   const Cast& cast);

}  // namespace StoryPacker
