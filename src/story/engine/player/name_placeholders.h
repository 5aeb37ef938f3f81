// Marks in texts that stand for names: "[2]", "[USER_FIRST_NAME]".
#pragma once

namespace ScriptEngine {

class NamePlaceholders {
public:
    // A story's texts name those who speak by number.
    static std::string OfSpeaker(int number) { return fmt::format("[{}]", number); }

    NamePlaceholders(const std::string& firstName, const std::string& lastName);

    void Set(const std::string& mark, std::string name);

    // `tell` hears of each mark: the text in front of it that stays, the mark, and what takes its place.
    using Listener = std::function<void(std::string_view kept, std::string_view mark, std::string_view name)>;
    void Replace(std::string& text, const Listener& tell = {}) const;

private:
    using Table = std::map<std::string, std::string, std::less<>>;

    // The mark that stands there with its name; null when there is none.
    const Table::value_type* NameAt(std::string_view text, std::size_t place) const;

    Table names_;  // by their marks
};

}  // namespace ScriptEngine
