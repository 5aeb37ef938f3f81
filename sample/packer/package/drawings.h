// The drawings as they stand in their files: what is wrong with them, and whether they have changed.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

class Drawings {
public:
    // Reads a folder. What the drawing library would pass over without a word is a mistake.
    Drawings(std::filesystem::path folder, Mistakes& mistakes);

    const std::filesystem::path& Folder() const { return folder_; }
    std::filesystem::path FileOf(const std::string& drawing) const { return folder_ / (drawing + ".svg"); }
    // Changes with the drawing, and with those that stand in it.
    std::string ChecksumOf(const std::string& drawing) const;
    std::string ChecksumOfAnimation(const std::string& name) const;

private:
    void CheckDepth(Mistakes& mistakes) const;

    struct Sheet {
        std::size_t sum = 0;
        std::vector<std::string> images;  // the files of drawings in it
        std::vector<int> lines;           // in which they stand
    };
    class SheetReader;

    std::filesystem::path folder_;
    std::map<std::string, Sheet, std::less<>> sheets_;  // by their files' names
};

}  // namespace StoryPacker
