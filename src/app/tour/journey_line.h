// A line of a journey: what to do, with what.
#pragma once

struct JourneyLine {
    int number = 0;
    std::string verb, words;
    int which = 1;  // of several things that show the words: "#2"

    std::string Text() const;
};

// Without comments and empty ones.
std::vector<JourneyLine> ReadLines(std::istream&& file);
