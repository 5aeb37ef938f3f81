// What is wrong with the sample's sources, in the form that editors and compilers know.
#pragma once

namespace StoryPacker {

struct Mistake {
    std::filesystem::path file;
    int line;
    std::string what;

    std::string Line() const { return fmt::format("{}:{}: {}", file.string(), line, what); }
    auto operator<=>(const Mistake&) const = default;
};

// In order, each once: a text that several ways lead to is looked at several times.
using Mistakes = std::set<Mistake>;

}  // namespace StoryPacker
