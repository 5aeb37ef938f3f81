/*
 * Looks up each "[" of a text in a table, and builds the result in one pass. Inserted names aren't
 * searched again, so a placeholder inside a name stays as it is.
 */
#include "story/engine/player/name_placeholders.h"

namespace ScriptEngine {
namespace {

// In bytes. Without a limit, a small file could fill the memory with long names.
constexpr std::size_t LONGEST_NAME = 200;
// Limits how far NameAt looks for "]". A longer placeholder in the table would never be found.
constexpr std::string_view LONGEST_PLACEHOLDER = "[USER_FIRST_NAME]";

std::string Shortened(std::string name) {
    if (name.size() <= LONGEST_NAME) return name;
    // This is the first byte to drop. If it continues a character that starts at 199, the cut
    // moves back to 199.
    std::size_t end = LONGEST_NAME;
    while (end > 0 && (name[end] & 0xC0) == 0x80) --end;  // don't cut a character in two
    return name.substr(0, end);
}

}  // namespace

NamePlaceholders::NamePlaceholders(const std::string& firstName, const std::string& lastName) {
    Set("[USER_FIRST_NAME]", firstName);
    Set("[USER_LAST_NAME]", lastName);
}

void NamePlaceholders::Set(const std::string& placeholder, std::string name) {
    names_[placeholder] = Shortened(std::move(name));
}

void NamePlaceholders::Replace(std::string& text, const Listener& listener) const {
    std::string replaced;
    std::size_t done = 0;
    for (std::size_t place = text.find('['); place != std::string::npos; place = text.find('[', place)) {
        const Table::value_type* name = NameAt(text, place);
        if (!name) {
            ++place;
            continue;
        }
        const std::string_view kept = std::string_view(text).substr(done, place - done);
        if (listener) listener(kept, name->first, name->second);
        replaced.append(kept).append(name->second);
        done = place += name->first.size();
    }
    // If nothing was replaced, the text stays untouched.
    if (done > 0) text = replaced.append(text, done);
}

const NamePlaceholders::Table::value_type* NamePlaceholders::NameAt(std::string_view text,
                                                                    std::size_t place) const {
    const std::string_view start = text.substr(place, LONGEST_PLACEHOLDER.size());
    // Without a "]", npos + 1 is 0 and the key is empty, so the table must not contain an empty
    // placeholder.
    const auto found = names_.find(start.substr(0, start.find(']') + 1));
    return found == names_.end() ? nullptr : &*found;
}

}  // namespace ScriptEngine
