// Plays through the app like a new reader, by touches only: the start, the home, the first story on offer,
// and back to the home. If the reader isn't new, it opens the first story of the feed. It works with the
// stories of any server.
#pragma once

namespace Tour {

struct RunOptions {
    std::filesystem::path folder;  // for the numbered pictures and transcript.txt
    std::vector<int> answers;      // answers to choose, by number from 1; after these, always the first
};

// Plays through the app. Returns what stopped the tour, or nothing if it got back to the home. The window, or
// its replacement in memory, and the data folder must exist already.
[[nodiscard]] std::optional<std::string> Run(const RunOptions& plan);

}  // namespace Tour
