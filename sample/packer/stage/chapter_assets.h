// Everything that a chapter can use: the people of its title, pictures, sounds and films.
#pragma once

#include "sample/packer/catalogue/catalogue.h"

namespace StoryPacker {

struct ChapterAssets {
    const Cast& cast;
    const std::map<std::string, std::string>& sounds;  // file names, by the names in screenplays
    std::filesystem::path drawingsFolder;
    const std::vector<FilmPlan>& films;
    StoryForm form = StoryForm::Stage;

    bool HasFilm(const std::string& name) const {
        return std::ranges::any_of(
            films, [&name](const FilmPlan& film) { return std::filesystem::path(film.file).stem() == name; });
    }
    bool HasPicture(const std::string& name) const {
        return std::filesystem::exists(drawingsFolder / (name + ".svg"));
    }
};

}  // namespace StoryPacker
