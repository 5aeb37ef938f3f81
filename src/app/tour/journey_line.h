// A line of a journey: a command and its text.
#pragma once

struct JourneyLine {
    int number = 0;              // line number in the file
    std::string command, words;  // such as "drag" and "up"
    // 2 for a line with "#2": the second place that matches the words. The command "away" is repeated this
    // many times instead.
    int matchNumber = 1;

    std::string Text() const;  // the line as it is written in the file
};

// Skips comments and empty lines.
std::vector<JourneyLine> ReadLines(std::istream&& file);
