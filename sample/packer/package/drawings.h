// Checks the drawings, and finds out whether they have changed.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

class Drawings {
public:
    // Reads a folder. Reports mistakes that the drawing library would silently ignore.
    Drawings(std::filesystem::path folder, Mistakes& mistakes);

    const std::filesystem::path& Folder() const { return folder_; }
    std::filesystem::path FileOf(const std::string& drawing) const { return folder_ / (drawing + ".svg"); }
    // The checksum includes the drawings inside this one.
    std::string ChecksumOf(const std::string& drawing) const;
    std::string ChecksumOfAnimation(const std::string& name) const;

private:
    void ReportLeftOutDrawings(Mistakes& mistakes) const;

    struct DrawingFile {
        std::size_t checksum = 0;
        std::vector<std::string> images;  // the files of drawings inside this one
        std::vector<int> lines;           // for each of `images`, its line in this file
    };
    class DrawingReader;

    std::filesystem::path folder_;
    std::map<std::string, DrawingFile, std::less<>> files_;
};

}  // namespace StoryPacker
