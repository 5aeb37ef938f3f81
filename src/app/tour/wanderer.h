// Explores the app at random. Each step touches something on the screen, preferably what was touched least.
#pragma once

#include <random>

#include "app/tour/journey_line.h"

class Wanderer {
public:
    explicit Wanderer(unsigned seed) : dice_(seed) {}

    JourneyLine NextLine();

private:
    struct Choice {
        JourneyLine line;
        std::string kind;   // group, such as a story's chapters; rarely chosen groups are preferred
        double weight = 1;  // how likely the choice is, compared with the others
    };
    static std::vector<Choice> Choices();
    Choice Pick(const std::vector<Choice>& choices);

    std::mt19937 dice_;
    std::map<std::string, int> timesChosen_;
};
