// Replaces placeholders in texts with names: "[2]" with the name of speaker 2, "[USER_FIRST_NAME]" with the
// reader's first name.
#pragma once

namespace ScriptEngine {

class NamePlaceholders {
public:
    static std::string OfSpeaker(int number) { return fmt::format("[{}]", number); }

    NamePlaceholders(const std::string& firstName, const std::string& lastName);

    void Set(const std::string& placeholder, std::string name);

    // Called for each placeholder, with the unchanged text before it and the name that replaces it.
    using Listener =
        std::function<void(std::string_view kept, std::string_view placeholder, std::string_view name)>;
    void Replace(std::string& text, const Listener& listener = {}) const;

private:
    using Table = std::map<std::string, std::string, std::less<>>;

    const Table::value_type* NameAt(std::string_view text, std::size_t place) const;

    Table names_;
};

}  // namespace ScriptEngine
