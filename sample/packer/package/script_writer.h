// Writes a performed chapter as the engine's XML script.
#pragma once

#include "sample/packer/package/picture.h"
#include "sample/packer/stage/props.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

struct Script {
    std::string xml;
    std::set<Picture> pictures;        // that it names
    std::set<std::string> animations;  // likewise
};

Script WriteScript(const std::string& id, const std::string& title, const std::vector<Sheet>& sheets,
                   const Cast& cast, Form form = Form::Stage);

// The files that a chat shows beside its texts.
std::string IconFile(const std::string& drawing);
std::string StampFile(const std::string& drawing);

}  // namespace StoryPacker
