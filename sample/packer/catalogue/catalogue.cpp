#include "sample/packer/catalogue/catalogue.h"

#include "platform/files/files.h"

namespace StoryPacker {
namespace {

using boost::json::object;
using boost::json::value;

std::string Text(const object& from, std::string_view key) {
    const value* found = from.if_contains(key);
    return found ? std::string(found->as_string()) : "";
}

CastMember ReadMember(const object& from) {
    return {std::string(from.at("name").as_string()), Text(from, "picture"), Text(from, "looks") == "right"};
}

Story ReadStory(const object& from) {
    Story story{from.at("id").as_int64(), {}};
    for (const value& chapter : from.at("chapters").as_array()) {
        const object& map = chapter.as_object();
        story.chapters.push_back(
            {map.at("script").as_int64(), std::string(map.at("screenplay").as_string())});
    }
    return story;
}

Title ReadTitle(const object& from) {
    Title title{Text(from, "domain"), Text(from, "jacket"), Text(from, "logo"), {}, {}};
    for (const auto& [name, member] : from.at("cast").as_object())
        title.cast.emplace(name, ReadMember(member.as_object()));
    for (const value& story : from.at("stories").as_array())
        title.stories.push_back(ReadStory(story.as_object()));
    return title;
}

// The home's blocks: the packer needs only their pictures.
void ReadFeed(const object& from, Catalogue& catalogue) {
    const value* feed = from.if_contains("feed");
    if (!feed) return;
    for (const value& block : feed->as_array()) {
        catalogue.icons.insert(Text(block.as_object(), "icon"));
        catalogue.banners.insert(Text(block.as_object(), "picture"));
    }
    catalogue.icons.erase("");
    catalogue.banners.erase("");
}

Catalogue Read(const object& from) {
    Catalogue catalogue;
    for (const auto& [name, file] : from.at("sounds").as_object())
        catalogue.sounds.emplace(name, std::string(file.as_string()));
    for (const value& title : from.at("titles").as_array())
        catalogue.titles.push_back(ReadTitle(title.as_object()));
    ReadFeed(from, catalogue);
    return catalogue;
}

}  // namespace

std::optional<Catalogue> ReadCatalogue(const std::filesystem::path& file, Mistakes& mistakes) {
    const auto text = Files::Read(file);
    if (!text) {
        mistakes.insert({file, 1, "can't be read"});
        return std::nullopt;
    }
    try {
        return Read(boost::json::parse(*text).as_object());
    } catch (const std::exception& error) {
        mistakes.insert({file, 1, error.what()});
        return std::nullopt;
    }
}

}  // namespace StoryPacker
