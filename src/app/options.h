// What the program is told when it is started.
#pragma once

#include "platform/draw/image.h"

struct Options {
    bool help = false;
    bool devtools = false;  // the developers' tools
    std::optional<std::filesystem::path> settings;
    std::optional<std::filesystem::path> data;
    std::optional<std::filesystem::path> tour;    // the folder for its pictures
    std::optional<std::filesystem::path> follow;  // what the tour does, line by line
    std::vector<int> choose;                      // the tour's answers, from 1
    PixelSize window{960, 1708};                  // of the tour, where there is no display
    std::string link;                             // where the app opens: "pirou://title/12"
    std::set<std::string_view> given;             // "--devtools"

    // Returns what is wrong with the arguments, if anything.
    [[nodiscard]] std::optional<std::string> Read(std::span<char* const> arguments);
    static std::string_view Help();
};
