// What a chapter can use: the people of its title, pictures and sounds.
#pragma once

#include "sample/packer/catalogue/catalogue.h"

namespace StoryPacker {

struct Props {
    const Cast& cast;
    const std::map<std::string, std::string>& sounds;
    std::filesystem::path pictures;

    bool HasPicture(const std::string& name) const {
        return std::filesystem::exists(pictures / (name + ".svg"));
    }
};

}  // namespace StoryPacker
