// A way through the app that a file tells, a line for each touch or look; tests/journeys/README.md has the
// words for it.
#pragma once

namespace Journey {

struct World {
    std::filesystem::path pictures;
    std::vector<int> answers;        // in a story: from 1; where they end, the first
    std::function<void()> startApp;  // on the files that it has left
    // Without a server that can be told what to do, they are empty.
    std::function<void(const std::string& path)> loseReply;
    std::function<void(const std::string& name, const std::string& value)> setServer;
    std::function<std::array<int, 2>()> balances;  // the reader's points and hearts, by its books
};

// What went wrong, in which line, and what was to be seen. Nothing when every line held.
[[nodiscard]] std::optional<std::string> Follow(const std::filesystem::path& file, const World& world);

}  // namespace Journey
