// A mistake in the sample's sources. It is printed like a compiler error, so that editors can open its line.
#pragma once

namespace StoryPacker {

struct Mistake {
    std::filesystem::path file;
    int line;
    std::string what;

    std::string ToString() const { return fmt::format("{}:{}: {}", file.string(), line, what); }
    auto operator<=>(const Mistake&) const = default;
};

// A set, because a text that is on several paths of a story is checked several times.
using Mistakes = std::set<Mistake>;

}  // namespace StoryPacker
