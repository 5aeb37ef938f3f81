// A line of a journey: a command and its text.
#pragma once

struct JourneyLine {
    int number = 0;              // line number in the file
    std::string command, words;  // such as "drag" and "up"
    // The number after "#" at the line's end: which of several places that match the words. The command
    // "away" is repeated this many times.
    int matchNumber = 1;

    std::string Text() const;  // the line as it is written in the file
};

// Reads the lines of a journey, without comments and empty lines.
std::vector<JourneyLine> ReadLines(std::istream&& file);
