// The server's users, each in a file of its own.
#pragma once

namespace Sample {

inline constexpr std::size_t kKeySize = 16;  // 24 and 32 are good too

struct User {
    std::string id, installToken, key;
    // What the calls note about the user. References to its parts stay good when another one is added.
    std::map<std::string, boost::json::value, std::less<>> state;

    const boost::json::value& PartOrNull(std::string_view part) const;  // null where there is none
    bool operator==(const User&) const = default;
};

// A part of the user's state: an object, also where there is none yet. An empty one isn't kept.
boost::json::object& Part(User& user, std::string_view name);
const boost::json::object& Part(const User& user, std::string_view name);

class Users {
public:
    explicit Users(std::filesystem::path folder);
    // Tries again to read the files that couldn't be read. False: somebody is there who is still unknown.
    bool ReadAll();

    static User Make(std::size_t keySize = kKeySize);
    std::size_t Count() const { return users_.size(); }
    const User* Find(const std::string& id) const;
    const User* FindIf(const std::function<bool(const User&)>& fits) const;  // any
    // Once it is back, a crash loses nothing of it. False: it can't be kept, and all is as it was.
    [[nodiscard]] bool Save(const User& user);

private:
    std::filesystem::path folder_;
    bool isWhole_ = false;
    std::map<std::string, User> users_;
};

}  // namespace Sample
