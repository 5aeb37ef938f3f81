// The files to write. Each part of the packer adds its own, then all are written together.
#pragma once

#include "sample/packer/package/drawings.h"
#include "sample/packer/package/outputs.h"
#include "sample/packer/package/picture.h"

namespace StoryPacker {

// All files that the packer will write, and what it needs to make them.
struct OutputPlan {
    OutputPlan(const std::filesystem::path& folder, Mistakes& mistakeList)
        : mistakes(mistakeList), drawings(folder, mistakeList), pictures(folder) {}

    // Add an output file: a whole drawing in this size in pixels, a character's face, or a text.
    void AddDrawing(const std::filesystem::path& file, const std::string& drawing, int width, int height);
    void AddFace(const std::filesystem::path& file, const std::string& drawing);
    void AddText(const std::filesystem::path& file, const std::string& text);

    Mistakes& mistakes;
    Drawings drawings;  // checks the drawings
    PictureMaker pictures;
    Outputs outputs;
};

}  // namespace StoryPacker
