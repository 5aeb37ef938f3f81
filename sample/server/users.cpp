/*
 * Keeps the users in memory, with a JSON file for each. ReadAll fills the map from the folder, and
 * Find and FindIf hand out const pointers into it. So a change is made to a copy of the user, for
 * example through StatePart, and takes effect with Save, which writes the file first and updates
 * the map only if that worked.
 */
#include "sample/server/users.h"

#include "core/net/crypt.h"
#include "core/net/encrypt_utility.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "sample/server/text_in.h"

namespace {

namespace json = boost::json;

using Sample::TextIn;

// `unreadable` is only for files that can't be read, which ReadAll tries again. A file whose text
// isn't a JSON object gives no user, but isn't reported there.
std::optional<Sample::User> Read(const std::filesystem::path& file, std::error_code& unreadable) {
    const auto text = Files::Read(file, unreadable);
    if (!text) return std::nullopt;
    boost::system::error_code error;
    const json::value content = json::parse(*text, error);
    const json::object* object = error ? nullptr : content.if_object();
    if (!object) return std::nullopt;
    Sample::User user{TextIn(*object, "id"), TextIn(*object, "install_token"), TextIn(*object, "key"), {}};
    if (const json::value* state = object->if_contains("state"); state && state->is_object())
        user.state = json::value_to<decltype(user.state)>(*state);
    return user;
}

std::string RandomText(std::size_t size) {
    std::string text;
    while (text.size() < size) text += Crypt::IV();
    return text.substr(0, size);
}

// The app shows this id to readers, and friends type it to send a present: a digit, then letters and digits.
std::string RandomId() {
    // Tries again until the id has neither of the two signs that aren't letters or digits. Save
    // also uses the id as a file name.
    while (true) {
        const std::string id = EncryptUtility::Encode(RandomText(9));
        if (id.find_first_of("-_") == id.npos) return id;
    }
}

}  // namespace

namespace Sample {

const json::value& User::StatePartOrNull(std::string_view part) const {
    // Static, because the function returns a reference that has to outlive the call.
    static const json::value none;
    const auto found = state.find(part);
    return found == state.end() ? none : found->second;
}

json::object& StatePart(User& user, std::string_view name) {
    json::value& part = user.state[std::string(name)];
    // An entry that is new, or that holds something other than an object, becomes an empty object;
    // its former value is lost.
    return part.is_object() ? part.get_object() : part.emplace_object();
}

// Unlike the overload above, this one leaves the state as it is and returns a shared empty object.
const json::object& StatePart(const User& user, std::string_view name) {
    static const json::object none;
    const json::value& part = user.StatePartOrNull(name);
    return part.is_object() ? part.get_object() : none;
}

Users::Users(std::filesystem::path folder) : folder_(std::move(folder)) { ReadAll(); }

bool Users::ReadAll() {
    if (hasReadAll_) return true;
    std::error_code error;
    const std::filesystem::directory_iterator files(folder_, error);
    // A missing folder just means that there are no users yet. With other errors the flag stays
    // false, and the next call tries again.
    hasReadAll_ = !error || error == std::errc::no_such_file_or_directory;
    // Users who are already in the map are skipped, so a second attempt can't replace them with
    // what their files hold. This check uses the file's name and the map uses the id inside, so
    // the two must agree, as they do in files from Save.
    for (const auto& entry : files) {
        // Other files are left over from a crash.
        if (entry.path().extension() != ".json" || users_.contains(entry.path().stem())) continue;
        std::error_code unreadable;
        auto user = Read(entry.path(), unreadable);
        if (unreadable) hasReadAll_ = false;
        if (!user) continue;
        users_[user->id] = std::move(*user);
    }
    if (!hasReadAll_) Log::Error("sample server: can't read all accounts in {}", folder_.string());
    return hasReadAll_;
}

User Users::Create(std::size_t keySize) { return {RandomId(), RandomText(32), RandomText(keySize), {}}; }

const User* Users::Find(const std::string& id) const {
    const auto found = users_.find(id);
    return found == users_.end() ? nullptr : &found->second;
}

const User* Users::FindIf(const std::function<bool(const User&)>& fits) const {
    const auto found = std::ranges::find_if(users_, [&](const auto& each) { return fits(each.second); });
    return found == users_.end() ? nullptr : &found->second;
}

bool Users::Save(const User& user) {
    // Read looks for the same four names, so they must change in both places.
    const json::object content{{"id", user.id},
                               {"install_token", user.installToken},
                               {"key", user.key},
                               {"state", json::value_from(user.state)}};
    if (const auto error = Files::Write(folder_ / (user.id + ".json"), json::serialize(content))) {
        Log::Error("sample server: can't save a user: {}", error.message());
        return false;
    }
    users_[user.id] = user;
    return true;
}

}  // namespace Sample
