// The server's users. Each has a file.
#pragma once

namespace Sample {

// Size of a user's encryption key in bytes. 24 and 32 are possible, too.
inline constexpr std::size_t kKeySize = 16;

struct User {
    // installToken: proves that a call comes from the user's device; key: encrypts the user's calls.
    std::string id, installToken, key;
    // Everything that the server stores about the user, by name. A reference to an entry stays valid when
    // others are added.
    std::map<std::string, boost::json::value, std::less<>> state;

    const boost::json::value& StatePartOrNull(std::string_view part) const;
    bool operator==(const User&) const = default;
};

// Returns an object in the user's state, and creates it if necessary. When a call succeeds, empty objects are
// deleted.
boost::json::object& StatePart(User& user, std::string_view name);
const boost::json::object& StatePart(const User& user, std::string_view name);  // empty if there is none

class Users {
public:
    explicit Users(std::filesystem::path folder);
    // Reads all users' files, or tries those again that couldn't be read. False if some still can't.
    bool ReadAll();

    static User Create(std::size_t keySize = kKeySize);  // a new user, not saved yet
    std::size_t Count() const { return users_.size(); }
    const User* Find(const std::string& id) const;
    const User* FindIf(const std::function<bool(const User&)>& fits) const;
    // Writes the user to their file, so that they survive a crash. False if it can't be written; then nothing
    // changes.
    [[nodiscard]] bool Save(const User& user);

private:
    std::filesystem::path folder_;
    bool hasReadAll_ = false;
    std::map<std::string, User> users_;
};

}  // namespace Sample
