// The files to write. Each part of the packer adds its own, then all are written together.
#pragma once

#include "sample/packer/package/drawings.h"
#include "sample/packer/package/outputs.h"
#include "sample/packer/package/picture.h"

namespace StoryPacker {

struct OutputPlan {
    OutputPlan(const std::filesystem::path& folder, Mistakes& mistakeList)
        : mistakes(mistakeList), drawings(folder, mistakeList), pictures(folder) {}

    void AddDrawing(const std::filesystem::path& file, const std::string& drawing, int width, int height);
    void AddFace(const std::filesystem::path& file, const std::string& drawing);
    void AddText(const std::filesystem::path& file, const std::string& text);

    Mistakes& mistakes;
    Drawings drawings;
    PictureMaker pictures;
    Outputs outputs;
};

}  // namespace StoryPacker
