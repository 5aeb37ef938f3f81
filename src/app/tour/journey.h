// Runs a journey through the app: a text file with a line for each touch or check. tests/journeys/README.md
// lists the commands.
#pragma once

namespace Journey {

// What a journey needs from its caller.
struct Environment {
    std::filesystem::path outputFolder;  // for the pictures and texts that the journey saves
    std::vector<int> answers;            // answers to give, by number from 1; then always the first
    std::function<void()> startApp;      // starts the app with the files of the previous run
    // The functions below are empty without a sample server. `loseReply` breaks the connection during the
    // next reply to `path`.
    std::function<void(const std::string& path)> loseReply;
    std::function<void(const std::string& name, const std::string& value)> setServerSetting;
    std::function<std::array<int, 2>()> balances;  // the reader's points and hearts on the server
    std::function<std::size_t()> countPayments;    // grows when something is taken from the reader
};

// Runs the journey in this file. Returns what went wrong, in which line, and the texts on the screen. Nothing
// if all lines succeeded.
[[nodiscard]] std::optional<std::string> Run(const std::filesystem::path& file,
                                             const Environment& environment);

}  // namespace Journey
