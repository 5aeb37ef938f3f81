// What the packer needs to know of the content files, see sample/content/stories/README.md.
#pragma once

#include "sample/packer/mistake.h"
#include "sample/records/title.h"

namespace StoryPacker {

constexpr char kDrawings[] = "stories/pictures";  // in the source

struct CastMember {
    std::string name;     // as the reader sees it
    std::string picture;  // empty for those who are only heard
    bool looksRight = false;
};
using Cast = std::map<std::string, CastMember>;

// How a story is read.
enum class Form { Stage, Novel, Chat, Comic };

using Sample::Chapter, Sample::Story;
Form FormOf(const Story& story);

// As the server reads it, and what only the packer needs.
struct Title : Sample::Title {
    std::string jacket = Needed("jacket"), logo = Needed("logo");

    struct Member : Json::Record {
        std::string key = OwnKey();  // by which the screenplays call them
        std::string name = Needed("name"), picture = Optional("picture"), looks = Optional("looks");
    };
    std::vector<Member> members = Needed("cast", Members);

    // On the title's page. The content names their pictures by itself.
    struct Place : Json::Record {
        std::string name = Needed("name"), drawing = Needed("drawing");
    };
    std::vector<Place> scenes = Nullable("scenes");

    Cast GetCast() const;
    std::filesystem::path source = {};  // the file that tells of it: its screenplays stand beside it
};

// A drawing that the server hands out as a picture.
struct Print : Json::Record {
    std::string drawing = Needed("drawing");
    int width = Needed("width"), height = Needed("height");  // pixels
    std::string file = Needed("file");                       // "contents/vote/banner.png"
};

struct FilmPlan : Json::Record {
    std::string file = Needed("file");
    int seconds = Needed("seconds");
    std::vector<std::string> drawings = Needed("drawings");  // one after the other
    std::string music = Needed("music");
};

struct Catalogue {
    Json::Object content;                       // of all files, for the server
    std::map<std::string, std::string> sounds;  // the file of each sound
    std::vector<Title> titles;
    std::set<std::string> icons, banners;  // drawings that the home shows
    std::vector<Print> prints;
    std::vector<FilmPlan> films;
};

// Reads a file, or all those below a folder, and names whatever is wrong with them.
Catalogue ReadCatalogue(const std::filesystem::path& source, Mistakes& mistakes);

}  // namespace StoryPacker
