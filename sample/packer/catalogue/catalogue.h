// The parts of the content files that the packer needs: see sample/content/stories/README.md.
#pragma once

#include "sample/packer/mistake.h"
#include "sample/records/title.h"

namespace StoryPacker {

constexpr char kDrawingsFolder[] = "stories/pictures";  // below the source folder

// A person who speaks or appears in a title's stories.
struct CastMember {
    std::string name;     // the name that the reader sees
    std::string picture;  // empty for speakers who are never shown
    bool facesRight = false;
};
using Cast = std::map<std::string, CastMember>;  // by the names in screenplays

// The way in which a story is presented. Stage: a visual novel, with people on a stage.
enum class StoryForm { Stage, Novel, Chat, Comic };

using Sample::Chapter, Sample::Story;
StoryForm FormOf(const Story& story);

// A title as the server reads it, with the fields that only the packer needs.
struct Title : Sample::Title {
    // logoDrawing: the title's lettering.
    std::string coverDrawing = Needed("jacket"), logoDrawing = Needed("logo");

    struct Member : Json::Record {
        std::string key = KeyInParent();  // the name in screenplays
        // `name`: shown to readers; `picture`: name of a drawing; `facing`: "right" if the person faces right
        // in it.
        std::string name = Needed("name"), picture = Optional("picture"), facing = Optional("looks");
    };
    std::vector<Member> members = Needed("cast", ObjectAsList);

    // A picture on the title's page. CompleteTitles adds its files to the content.
    struct PagePicture : Json::Record {
        std::string name = Needed("name"), drawing = Needed("drawing");
    };
    std::vector<PagePicture> pagePictures = Nullable("scenes");

    Cast GetCast() const;
    std::filesystem::path source = {};  // the content file; its screenplays are in the same folder
};

// A drawing that is converted to a PNG file for the server.
struct RenderedDrawing : Json::Record {
    std::string drawing = Needed("drawing");
    int width = Needed("width"), height = Needed("height");  // pixels
    std::string file = Needed("file");                       // path in the target folder
};

struct FilmPlan : Json::Record {
    std::string file = Needed("file");
    int seconds = Needed("seconds");
    std::vector<std::string> drawings = Needed("drawings");
    std::string music = Needed("music");  // name of a file in assets/sounds/BGM, without ".ogg"
};

struct Catalogue {
    Json::Object content;                       // the merged content of all files, for the server
    std::map<std::string, std::string> sounds;  // file names of sounds, by the names in screenplays
    std::vector<Title> titles;
    std::set<std::string> icons, banners;  // names of drawings that the home screen shows
    std::vector<RenderedDrawing> renderedDrawings;
    std::vector<FilmPlan> films;
};

// Reads a content file, or all content files below a folder, and reports their mistakes.
Catalogue ReadCatalogue(const std::filesystem::path& source, Mistakes& mistakes);

}  // namespace StoryPacker
