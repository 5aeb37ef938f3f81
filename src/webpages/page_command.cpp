/*
 * Turns a page's text into a name and parameters. Numbers are checked while parsing, so one bad
 * value rejects the whole command before anything runs.
 */
#include "webpages/page_command.h"

#include "core/storage/string_utility.h"
#include "platform/parse_number.h"

namespace {

// Parameters outside this list, such as tab_id, stay unchecked text, and Number returns
// `otherwise` if they aren't numbers.
constexpr std::string_view kNumbers[] = {
    "scenario_id", "chapter_id",     "gstory_id",       "play_mode", "buy_route", "get_item_id", "layout_id",
    "layout_type", "coupon_type_id", "popup_id",        "group_id",  "bundle_id", "title_id",    "chara_id",
    "num",         "gacha_event_id", "delivery_item_id"};

}  // namespace

std::optional<PageCommand> PageCommand::Parse(std::string_view text) {
    PageCommand command;
    const std::vector<std::string> pieces = StringUtility::StringToList(text, "&");
    command.name_ = pieces.front();
    for (const std::string& piece : pieces) {
        const std::vector<std::string> parts = StringUtility::StringToList(piece, "=");
        // Skips pieces without a value, such as the name.
        if (parts.size() < 2) continue;
        const bool isNumber = std::ranges::find(kNumbers, parts[0]) != std::end(kNumbers);
        if (isNumber && !ParseNumber<int>(parts[1])) return std::nullopt;
        // emplace keeps the first value and reports the second: "a&x=1&x=2" gives nullopt.
        if (!command.parameters_.emplace(parts[0], parts[1]).second) return std::nullopt;
    }
    return command;
}

const std::string& PageCommand::Text(std::string_view name) const {
    static const std::string none;
    const auto found = parameters_.find(name);
    return found == parameters_.end() ? none : found->second;
}

int PageCommand::Number(std::string_view name, int otherwise) const {
    return ParseNumber<int>(Text(name)).value_or(otherwise);
}
