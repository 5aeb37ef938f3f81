/*
 * Works out which files a story needs besides its script, and downloads those that the device
 * lacks. The names come from two sources: the XML script at the start of a package, and the kind
 * of story with its score display. Fetch takes such a list and stores the files in the title's
 * cache folder. IsValidPackage uses the same script parser to check a package before it is relied
 * on.
 */
#include "storyflow/loading/materials.h"

#include <pugixml.hpp>

#include "core/net/tc_app_config.h"
#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "shell/calls/downloads.h"
#include "story/model/package/package_reader.h"

namespace {

using namespace StoryMaterials;

constexpr char ADVANCE_DL_DIR[] = "common/1.0.0/";

constexpr std::string_view loveMeterMaterialList[] = {"object_needle.png", "object_display.png",
                                                      "bg_pop_top.png", "bg_pop_bottom.png"};
constexpr std::string_view loveMeterRodMaterialList[] = {
    "rod_object_needle.png", "rod_object_bg.png",      "rod_object_n.png",       "rod_object_h.png",
    "rod_object_sh.png",     "rod_object_label_n.png", "rod_object_label_h.png", "rod_object_label_sh.png"};

// Elements that name a file. If a text has several of them, only the first one in this list is used, even if
// it is empty.
constexpr const char* kMaterials[] = {"TEXT_SE", "TEXT_VOICE", "TEXT_EFFECT_13", "TEXT_MOVIE"};
// Unlike the elements above, each of these is used, and only for chats.
constexpr const char* kChatPictures[] = {"TEXT_CHARIMGL", "TEXT_ACCESSORY_2"};

// Keeps the order in which names first appear, and drops empty and repeated ones.
void Add(FileNames& names, std::string_view name) {
    if (!name.empty() && std::ranges::count(names, name) == 0) names.emplace_back(name);
}

void AddFirst(FileNames& names, const pugi::xml_node& text) {
    for (const char* element : kMaterials) {
        const pugi::xml_node found = text.child(element);
        if (found) return Add(names, found.text().get());
    }
}

ScriptEngine::Failure NotXml(std::string_view what, std::ptrdiff_t place) {
    return {what, fmt::format("byte {}", place)};
}

}  // namespace

namespace StoryMaterials {

ScriptEngine::Result<FileNames> FilesNamedInPackage(std::string_view package, bool isChat) {
    ScriptEngine::PackageReader reader(package);
    reader.CheckHeader();
    // The script has to be the first entry; later entries aren't looked at here.
    const auto script = reader.Take();
    if (!script) return NotXml("no script in the package", 0);
    pugi::xml_document document;
    const pugi::xml_parse_result parsed = document.load_buffer(script->Data.data(), script->Data.size());
    if (!parsed) return NotXml(parsed.description(), parsed.offset);

    FileNames names;
    for (const pugi::xpath_node& text : document.select_nodes("//SCENARIO/TEXTS/TEXT")) {
        AddFirst(names, text.node());
        if (!isChat) continue;
        // A missing element is no special case: pugixml then gives an empty text, which Add drops.
        for (const char* picture : kChatPictures) Add(names, text.node().child(picture).text().get());
    }
    return names;
}

bool IsValidPackage(const std::filesystem::path& package) {
    const std::optional<std::string> bytes = Files::Read(package);
    // Only success matters here, not the names, so the chat pictures can be left out.
    if (!bytes || !FilesNamedInPackage(*bytes, false)) return false;
    // A new reader starts again at the first entry, so the script is checked by CanRead as well.
    ScriptEngine::PackageReader reader(*bytes);
    reader.CheckHeader();
    while (reader.HasMore()) {
        const auto entry = reader.Take();
        if (!entry || !Media::CanRead(entry->Name, entry->Data)) return false;
    }
    // Asked last, when all entries have been taken.
    return reader.Problems().empty();
}

// The conditions are independent and their names add up: an upright chat with id 12 and the circle
// display needs background_img.png, chatfiction_background_12.png and four meter pictures, six in
// all.
FileNames FilesNeededByStory(const Story& story) {
    FileNames names;
    if (story.isPortrait) Add(names, "background_img.png");
    if (story.isChat) Add(names, fmt::format("chatfiction_background_{}.png", story.gstoryId));
    if (story.scoreDisplayType == SCORE_DISPLAY_FLAG_CIRCLE)
        for (const std::string_view name : loveMeterMaterialList) Add(names, name);
    if (story.scoreDisplayType == SCORE_DISPLAY_FLAG_ROD)
        for (const std::string_view name : loveMeterRodMaterialList) Add(names, name);
    return names;
}

Task<> Fetch(int titleId, FileNames names) {
    const auto folder = FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc, std::to_string(titleId));
    const std::string url = fmt::format("{}{}{}/", Tacet::TcAppConfig::TACET_DOWNLOAD_API_DLC_URL_ROOT(),
                                        ADVANCE_DL_DIR, titleId);
    CommonWebRequest::FileList files;
    // Names can come from a script, so one that doesn't resolve to a place inside the title's
    // folder is skipped.
    for (const std::string& name : names)
        if (const auto file = Files::ResolveInside(folder, name)) files.push_back(*file);
    const CommonWebRequest::FileList missing = co_await CommonWebRequest::MissingFiles(std::move(files));
    // The path below the folder is also the path below the address: "a.png" in the folder is
    // fetched from `url` + "a.png". This needs the slash at the end of `url`.
    for (const std::filesystem::path& file : missing)
        co_await CommonWebRequest::FetchFile(url + file.lexically_relative(folder).string(), file, false);
}

}  // namespace StoryMaterials
