/*
 * Fills gaps in the parsed content. For each title it derives values for stories, chapters and
 * characters, then adds pictures and the entries of the title's page. Derived keys that authors
 * wrote themselves stay, because `emplace` adds a key only if it is missing. All titles share one
 * list of pictures and one of page entries, so the code looks for an existing picture or starting
 * button before it adds one.
 */
#include "sample/packer/catalogue/titles.h"

#include "core/json/number.h"
#include "sample/records/id_ranges.h"

namespace StoryPacker {
namespace {

constexpr int kChat = 5, kComic = 6;      // the app's numbers for types of stories
constexpr int kPrologue = 3, kScene = 4;  // types of entries on the title's page: a button, a picture
constexpr std::pair kPortrait{400, 500}, kCard{784, 1045}, kSmall{444, 250}, kLarge{1176, 662};  // pixels

// Creates the list if it is missing, and replaces a value of another type with an empty list. The
// reference holds only until the object gets a new key, which may move its values.
Json::Array& ListIn(Json::Object& object, std::string_view key) {
    Json::Value& value = object[key];
    if (!value.is_array()) value = Json::Array();
    return value.get_array();
}

// Calls `visit` with each object in the list `key`, and with its position, from 1.
template <class Visit>
void Each(Json::Object& object, std::string_view key, Visit visit) {
    Json::Value* value = object.if_contains(key);
    Json::Array* list = value ? value->if_array() : nullptr;
    int place = 0;
    if (!list) return;
    for (Json::Value& element : *list) {
        // Elements that aren't objects are skipped but still counted, so a position is the place
        // in the list as written.
        ++place;
        if (Json::Object* part = element.if_object()) visit(*part, place);
    }
}

// The pointers lead into the list itself, and hold only while it isn't changed.
std::vector<Json::Object*> ObjectsIn(Json::Object& object, std::string_view key) {
    std::vector<Json::Object*> found;
    Each(object, key, [&found](Json::Object& each, int) { found.push_back(&each); });
    return found;
}

std::string TextIn(const Json::Object& object, std::string_view key) {
    const Json::Value* value = object.if_contains(key);
    return value && value->is_string() ? std::string(value->get_string()) : "";
}

void CompleteStories(Json::Object& title) {
    Each(title, "stories", [](Json::Object& story, int) {
        const std::string form = TextIn(story, "form");
        // A story of any other form gets no type here.
        if (form == "chat") story.emplace("type", kChat);
        if (form == "comic") story.emplace("type", kComic);
        Each(story, "chapters", [](Json::Object& chapter, int) {
            chapter.emplace("scenario", Sample::IdRanges::kScenarioOffset + Json::NumberIn(chapter, "id"));
            chapter.emplace("script", Sample::IdRanges::kScriptOffset + Json::NumberIn(chapter, "id"));
        });
    });
}

void AddPicture(Json::Object& content, const std::string& drawing, std::pair<int, int> size,
                const std::string& file) {
    Json::Array& pictures = ListIn(content, "pictures");
    const auto isIt = [&file](const Json::Value& picture) {
        return picture.is_object() && TextIn(picture.get_object(), "file") == file;
    };
    // Compares files, not drawings, because one drawing can have several files. If a card and its
    // back share a drawing, the second call finds the file and adds nothing, and the first size
    // stays.
    if (std::ranges::none_of(pictures, isIt))
        pictures.push_back(
            {{"drawing", drawing}, {"width", size.first}, {"height", size.second}, {"file", file}});
}

// Adds the pictures of a character for the home screen and the title's page.
void AddPortraits(const Json::Object& character, Json::Object& content) {
    for (const auto& [key, size] :
         {std::pair("picture", kPortrait), std::pair("card", kCard), std::pair("card_back", kCard)}) {
        const std::string drawing = TextIn(character, key);
        if (!drawing.empty())
            AddPicture(content, drawing, size, fmt::format("contents/chara/{}.png", drawing));
    }
}

void AddPeople(Json::Object& title, Json::Object& content) {
    const int number = Json::NumberIn(title, "id");
    if (Json::Value* character = title.if_contains("character"); character && character->is_object()) {
        character->get_object().emplace("id", number * Sample::IdRanges::kIdsPerStory + 1);
        AddPortraits(character->get_object(), content);
    }
    Each(title, "other_characters", [&](Json::Object& character, int place) {
        // The main character has the number 1 in the title's range, and the others follow by
        // position: in title 12, the second of them gets 12 * kIdsPerStory + 3. So moving a
        // character in the list changes its derived id, and a title needs fewer than kIdsPerStory
        // others to stay clear of the next title's ids.
        character.emplace("id", number * Sample::IdRanges::kIdsPerStory + 1 + place);
        AddPortraits(character, content);
    });
}

// Adds the button that starts the first story, unless the title's page already has one.
void AddButton(Json::Object& title, Json::Array& page) {
    const int number = Json::NumberIn(title, "id");
    // The page holds entries of all titles, so the title's number must match as well as the type.
    const auto isIt = [number](const Json::Value& entry) {
        return entry.is_object() && Json::NumberIn(entry.get_object(), "tid") == number &&
               Json::NumberIn(entry.get_object(), "type") == kPrologue;
    };
    if (std::ranges::any_of(page, isIt)) return;
    const std::vector<Json::Object*> stories = ObjectsIn(title, "stories");
    if (stories.empty()) return;
    Json::Object& story = *stories.front();
    const std::vector<Json::Object*> chapters = ObjectsIn(story, "chapters");
    // With several chapters, the button names the first one; otherwise it has a fixed text.
    const std::string name =
        chapters.size() > 1 ? TextIn(*chapters.front(), "name") + "から読む" : "初めから読む";
    page.push_back({{"tid", number},
                    {"type", kPrologue},
                    {"name", name},
                    {"img", ""},
                    {"file", std::to_string(Json::NumberIn(story, "id"))}});
}

void AddScenes(Json::Object& title, Json::Array& page, Json::Object& content) {
    Each(title, "scenes", [&](const Json::Object& scene, int) {
        const std::string drawing = TextIn(scene, "drawing");
        const std::string place = fmt::format("contents/{}/title/{}", TextIn(title, "domain"), drawing);
        // Each scene needs two files of the same drawing. For "sea" they are sea.png, 444 by 250,
        // which the entry has as "img", and sea-large.png, 1176 by 662, which it has as "file".
        AddPicture(content, drawing, kSmall, place + ".png");
        AddPicture(content, drawing, kLarge, place + "-large.png");
        page.push_back({{"tid", Json::NumberIn(title, "id")},
                        {"type", kScene},
                        {"name", TextIn(scene, "name")},
                        {"img", place + ".png"},
                        {"file", place + "-large.png"}});
    });
}

}  // namespace

void CompleteTitles(Json::Object& content) {
    Each(content, "titles", [&content](Json::Object& title, int) {
        title.emplace("text_colours", Json::Array{"#ffffff", "#ffffff", "#ce5396", "#6d6a80"});
        CompleteStories(title);
        AddPeople(title, content);
        Json::Value& master = content["master"];
        if (!master.is_object()) master = Json::Object();
        // Takes the list out of the content while entries are added: AddScenes also adds pictures to the
        // content, which may move its lists in memory.
        Json::Array page = std::move(ListIn(master.get_object(), "m_title_layout"));
        AddButton(title, page);
        AddScenes(title, page, content);
        // Looks up the place again, because references from before AddScenes may no longer hold.
        // The list was moved out, so without this step the entries of earlier titles would be lost
        // too.
        ListIn(content["master"].get_object(), "m_title_layout") = std::move(page);
    });
}

}  // namespace StoryPacker
