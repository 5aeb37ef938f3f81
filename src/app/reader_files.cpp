#include "app/reader_files.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/json/json.h"
#include "core/storage/prefs_save_json_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/enum_names.h"
#include "platform/files/data_folder.h"
#include "platform/log.h"

namespace {

namespace fs = std::filesystem;

constexpr char kServers[] = "servers";
constexpr char kUnclaimed[] = "unclaimed";  // among them: the reader of whichever is named next
constexpr char kBackup[] = "Data";          // tells who the reader is

// "http://127.0.0.1:8080" -> "http_127.0.0.1_8080"
std::string NameFor(std::string_view address) {
    std::string name = boost::to_lower_copy(std::string(address));
    if (const std::size_t slashes = name.find("//"); slashes != name.npos) name.erase(slashes, 2);
    std::ranges::replace_if(
        name, [](char letter) { return letter == ':' || letter == '/'; }, '_');
    return name;
}

bool IsOfOtherServer(const fs::path& all) {
    const auto backup = PrefsSaveJsonData::Load();
    const Json::Value* reader =
        backup ? backup->if_contains(EnumName(Tacet::TcPermanentData::KEY::UID)) : nullptr;
    const std::string id = reader ? Json::TextOf(*reader) : "";
    std::error_code error;
    return !id.empty() && !fs::exists(all / "server/users" / (id + ".json"), error) && !error;
}

std::vector<fs::path> NamesIn(const fs::path& folder) {
    std::vector<fs::path> names;
    for (const fs::path& entry : fs::directory_iterator(folder)) names.push_back(entry.filename());
    return names;
}

// All or none: what can't be moved now stays together, for the next start.
void MoveReader(const fs::path& all, const fs::path& to) {
    std::vector<fs::path> names = NamesIn(all);
    for (const char* common : {"server", "links", "tour"}) std::erase(names, common);
    std::erase(names, to.parent_path().filename());
    // The backup goes last: the next start finds it, and moves what a stop on the way has left.
    std::ranges::partition(names, [](const fs::path& name) { return name != kBackup; });
    fs::create_directories(to);
    try {
        for (const fs::path& name : names) fs::rename(all / name, to / name);
    } catch (const fs::filesystem_error&) {
        for (const fs::path& name : NamesIn(to)) fs::rename(to / name, all / name);
        throw;
    }
}

// Earlier versions had one reader for all servers.
void SetApart(const fs::path& all) {
    const fs::path servers = all / kServers, unfinished = all / "servers.part";
    if (fs::exists(servers)) return;
    if (IsOfOtherServer(all)) MoveReader(all, unfinished / kUnclaimed);
    fs::create_directories(unfinished);
    fs::rename(unfinished, servers);
}

}  // namespace

std::filesystem::path ReaderFiles::FolderFor(std::string_view address) {
    const fs::path all = DataFolder::Path();
    const fs::path own = address.empty() ? all : all / kServers / NameFor(address);
    try {
        SetApart(all);
        if (const fs::path unclaimed = all / kServers / kUnclaimed; !fs::exists(own) && fs::exists(unclaimed))
            fs::rename(unclaimed, own);
    } catch (const fs::filesystem_error& error) {
        Log::Error("The files of earlier readers can't be set apart: {}", error.what());
        if (IsOfOtherServer(all)) return all;  // the reader finds them there, as before
    }
    return own;
}
