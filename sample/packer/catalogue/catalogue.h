// What the packer needs to know of catalogue.json, see sample/stories/README.md.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

struct CastMember {
    std::string name;     // as the reader sees it
    std::string picture;  // empty for those who are only heard
    bool looksRight = false;
};
using Cast = std::map<std::string, CastMember>;

struct Chapter {
    std::int64_t script;
    std::string screenplay;
};

struct Story {
    std::int64_t id;
    std::vector<Chapter> chapters;
};

struct Title {
    std::string domain;
    std::string jacket;
    std::string logo;
    Cast cast;
    std::vector<Story> stories;
};

struct Catalogue {
    std::map<std::string, std::string> sounds;  // the file of each sound
    std::vector<Title> titles;
    std::set<std::string> icons, banners;  // drawings that the home shows
};

std::optional<Catalogue> ReadCatalogue(const std::filesystem::path& file, Mistakes& mistakes);

}  // namespace StoryPacker
