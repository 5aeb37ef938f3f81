// The way of a first reader through the app, by touches alone: the start, the home, the first story that she
// is offered, to the end of that reading, and home again. A reader who has been there before opens the first
// story of the feed. She goes by what she sees, so it works with whatever stories a server has.
#pragma once

namespace Tour {

struct Plan {
    std::filesystem::path folder;  // for numbered pictures of the screens, and transcript.txt
    std::vector<int> answers;      // one for each choice, from 1; where they end, the first
};

// What was in the way. Nothing when she came home again. The window, or the memory that takes its place, and
// the data folder are there already.
[[nodiscard]] std::optional<std::string> Take(const Plan& plan);

}  // namespace Tour
