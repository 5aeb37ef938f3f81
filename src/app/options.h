// What the program is told when it is started.
#pragma once

struct Options {
    bool help = false;
    std::optional<std::filesystem::path> settings;
    std::filesystem::path data;

    // Returns what is wrong with the arguments, if anything.
    [[nodiscard]] std::optional<std::string> Read(std::span<char* const> arguments);
    static std::string_view Help();
};
