// A line of a journey: a command and its text.
#pragma once

struct JourneyLine {
    int number = 0;
    std::string verb, words;
    int matchNumber = 1;  // which of several matches is meant, such as "#2"

    std::string Text() const;
};

// Skips comments and empty lines.
std::vector<JourneyLine> ReadLines(std::istream&& file);
