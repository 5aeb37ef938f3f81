// The program's command-line options.
#pragma once

#include "platform/draw/image.h"

struct Options {
    bool help = false;
    bool devtools = false;
    std::optional<std::filesystem::path> settingsFile;  // JSON file that replaces settings
    std::optional<std::filesystem::path> dataFolder;
    std::optional<std::filesystem::path> tourFolder;   // for the pictures and transcript of an automated run
    std::optional<std::filesystem::path> journeyFile;  // steps of the automated run
    std::vector<int> answers;                          // answers of the automated run, by number from 1
    PixelSize windowSize{960, 1708};                   // for automated runs
    std::string link;                                  // such as "pirou://title/12"
    std::set<std::string_view> givenOptions;           // names, such as "--devtools"

    // Reads the arguments. Returns what is wrong with them, if anything.
    [[nodiscard]] std::optional<std::string> Read(std::span<char* const> arguments);
    static std::string_view Help();
};
