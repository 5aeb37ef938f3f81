// What the packer needs to know of the content files, see sample/stories/README.md.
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
    std::string name;
    std::int64_t script;
    std::string screenplay;
};

// How a story is read.
enum class Form { Stage, Novel, Chat, Comic };

struct Story {
    std::int64_t id;
    Form form = Form::Stage;
    std::string jacket;  // empty: the title's
    std::vector<Chapter> chapters;
};

struct Title {
    std::int64_t id = 0;
    std::filesystem::path source;  // the file that tells of it: its screenplays stand beside it
    std::string domain;
    std::string jacket;
    std::string logo;
    Cast cast;
    std::vector<Story> stories;
};

// A drawing that the server hands out as a picture.
struct Print {
    std::string drawing;
    std::int64_t width, height;  // pixels
    std::string file;            // "contents/vote/banner.png"
};

struct FilmPlan {
    std::string file;
    std::int64_t seconds;
    std::vector<std::string> drawings;  // one after the other
    std::string music;
};

struct Catalogue {
    std::map<std::string, std::string> sounds;  // the file of each sound
    std::vector<Title> titles;
    std::set<std::string> icons, banners;  // drawings that the home shows
    std::vector<Print> prints;
    std::vector<FilmPlan> films;
};

// Reads a file, or all those below a folder.
Catalogue ReadCatalogue(const std::filesystem::path& source, Mistakes& mistakes);

}  // namespace StoryPacker
