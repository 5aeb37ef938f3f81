#include "sample/packer/catalogue/catalogue.h"

#include "platform/files/files.h"
#include "sample/content.h"

namespace StoryPacker {
namespace {

using boost::json::object;
using boost::json::value;

std::string Text(const object& from, std::string_view key) {
    const value* found = from.if_contains(key);
    return found ? std::string(found->as_string()) : "";
}

// Where something is written, below the target.
std::string PlaceIn(const object& from, std::string_view key) {
    std::string place(from.at(key).as_string());
    if (!Files::Inside("target", place))
        throw std::runtime_error(fmt::format("\"{}\" leads out of the target: {}", key, place));
    return place;
}

CastMember ReadMember(const object& from) {
    return {std::string(from.at("name").as_string()), Text(from, "picture"), Text(from, "looks") == "right"};
}

Form FormOf(const object& story) {
    static const std::map<std::string, Form> FORMS{
        {"", Form::Stage}, {"novel", Form::Novel}, {"chat", Form::Chat}, {"comic", Form::Comic}};
    return FORMS.at(Text(story, "form"));
}

Story ReadStory(const object& from) {
    Story story{from.at("id").as_int64(), FormOf(from), Text(from, "jacket"), {}};
    for (const value& chapter : from.at("chapters").as_array()) {
        const object& map = chapter.as_object();
        story.chapters.push_back({std::string(map.at("name").as_string()), map.at("script").as_int64(),
                                  std::string(map.at("screenplay").as_string())});
    }
    return story;
}

Title ReadTitle(const object& from, const std::filesystem::path& file) {
    const value* id = from.if_contains("id");
    Title title{id ? id->as_int64() : 0,
                file,
                PlaceIn(from, "domain"),
                Text(from, "jacket"),
                Text(from, "logo"),
                {},
                {}};
    for (const auto& [name, member] : from.at("cast").as_object())
        title.cast.emplace(name, ReadMember(member.as_object()));
    for (const value& story : from.at("stories").as_array())
        title.stories.push_back(ReadStory(story.as_object()));
    return title;
}

// The home's blocks: the packer needs only their pictures.
void ReadFeed(const value& feed, Catalogue& catalogue) {
    for (const value& block : feed.as_array()) {
        catalogue.icons.insert(Text(block.as_object(), "icon"));
        catalogue.banners.insert(Text(block.as_object(), "picture"));
        catalogue.banners.insert(Text(block.as_object(), "background"));
        for (const char* list : {"banners", "tiles"}) {
            if (const value* entries = block.as_object().if_contains(list)) {
                for (const value& entry : entries->as_array())
                    catalogue.banners.insert(Text(entry.as_object(), "picture"));
            }
        }
    }
    catalogue.icons.erase("");
    catalogue.banners.erase("");
}

Print ReadPrint(const object& from) {
    return {std::string(from.at("drawing").as_string()), from.at("width").as_int64(),
            from.at("height").as_int64(), PlaceIn(from, "file")};
}

FilmPlan ReadFilm(const object& from) {
    return {PlaceIn(from, "file"), from.at("seconds").as_int64(),
            boost::json::value_to<std::vector<std::string>>(from.at("drawings")), Text(from, "music")};
}

void Read(const object& from, const std::filesystem::path& file, Catalogue& catalogue) {
    if (const value* sounds = from.if_contains("sounds")) {
        for (const auto& [name, sound] : sounds->as_object())
            catalogue.sounds.emplace(name, std::string(sound.as_string()));
    }
    if (const value* titles = from.if_contains("titles")) {
        for (const value& title : titles->as_array())
            catalogue.titles.push_back(ReadTitle(title.as_object(), file));
    }
    if (const value* feeds = from.if_contains("feeds")) {
        for (const auto& [tab, feed] : feeds->as_object()) ReadFeed(feed, catalogue);
    }
    if (const value* prints = from.if_contains("pictures")) {
        for (const value& print : prints->as_array())
            catalogue.prints.push_back(ReadPrint(print.as_object()));
    }
    if (const value* films = from.if_contains("films")) {
        for (const value& film : films->as_array()) catalogue.films.push_back(ReadFilm(film.as_object()));
    }
}

}  // namespace

Catalogue ReadCatalogue(const std::filesystem::path& source, Mistakes& mistakes) {
    Catalogue catalogue;
    for (const auto& file : Sample::ContentFiles(source)) {
        try {
            Read(boost::json::parse(Files::Read(file).value_or("")).as_object(), file, catalogue);
        } catch (const std::exception& error) {
            mistakes.insert({file, 1, error.what()});
        }
    }
    return catalogue;
}

}  // namespace StoryPacker
