// What is going to be written: each part of the packer adds its files, then they are made together.
#pragma once

#include "sample/packer/package/drawings.h"
#include "sample/packer/package/outputs.h"
#include "sample/packer/package/picture.h"

namespace StoryPacker {

struct Plan {
    Plan(const std::filesystem::path& folder, Mistakes& noted)
        : mistakes(noted), drawings(folder, noted), pictures(folder) {}

    // A drawing as it is, in pixels; somebody's face; a text.
    void AddDrawing(const std::filesystem::path& file, const std::string& drawing, int width, int height);
    void AddFace(const std::filesystem::path& file, const std::string& drawing);
    void AddText(const std::filesystem::path& file, const std::string& text);

    Mistakes& mistakes;
    Drawings drawings;
    PictureMaker pictures;
    Outputs outputs;
};

}  // namespace StoryPacker
