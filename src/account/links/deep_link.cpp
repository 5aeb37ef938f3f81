#include "account/links/deep_link.h"

#include "platform/parse_number.h"

namespace {

constexpr std::string_view kDigits = "0123456789";
constexpr std::string_view kLettersAndDigits =
    "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

struct Route {
    DeepLink::Target target;
    // The word before each of the link's numbers. `second` is empty if there is only one number.
    std::string_view first, second;
};
// Tried in this order. The first route that the link contains decides what opens.
constexpr Route kRoutes[] = {
    {DeepLink::Target::Story, "title", "gstory"},
    {DeepLink::Target::Title, "title", ""},
    {DeepLink::Target::SeeMore, "home", "layout"},
    {DeepLink::Target::Home, "home", ""},
};

// Removes "/word/value" from the beginning of `text`, and returns the value. Empty if the text begins
// differently.
std::string_view TakeValue(std::string_view& text, std::string_view word, std::string_view letters) {
    const std::string start = fmt::format("/{}/", word);
    if (!text.starts_with(start)) return {};
    text.remove_prefix(start.size());
    const std::string_view value = text.substr(0, text.find_first_not_of(letters));
    text.remove_prefix(value.size());
    return value;
}

int Number(std::string_view digits) { return ParseNumber<int>(digits).value_or(0); }

// Calls `fits` with the text after each ":/", until it returns true. False if it never does.
bool Find(std::string_view text, const std::function<bool(std::string_view rest)>& fits) {
    for (std::size_t at = text.find(":/"); at != text.npos; at = text.find(":/", at + 1)) {
        if (fits(text.substr(at + 2))) return true;
    }
    return false;
}

}  // namespace

DeepLink DeepLink::Parse(std::string_view text) {
    DeepLink link;
    const auto isReward = [&](std::string_view rest) {
        link.rewardCode = TakeValue(rest, "reward", kLettersAndDigits);
        return !link.rewardCode.empty();
    };
    if (Find(text, isReward)) {
        link.target = Target::Reward;
        return link;
    }
    for (const Route& route : kRoutes) {
        const auto leadsThere = [&](std::string_view rest) {
            const std::string_view first = TakeValue(rest, route.first, kDigits);
            const std::string_view second =
                route.second.empty() ? first : TakeValue(rest, route.second, kDigits);
            link.firstId = Number(first);
            link.secondId = Number(second);
            return !first.empty() && !second.empty();
        };
        if (!Find(text, leadsThere)) continue;
        link.target = route.target;
        return link;
    }
    return {};
}
