// Explores the app at random. Each step touches something on the screen, preferably what was touched least.
#pragma once

#include <random>

#include "app/tour/journey_line.h"

class Wanderer {
public:
    explicit Wanderer(unsigned seed) : random_(seed) {}

    JourneyLine NextStep();  // the next step, which the caller must carry out

private:
    struct Choice {
        JourneyLine step;
        std::string kind;  // group, such as a story's chapters; rarely chosen groups are preferred
        double weight = 1;
    };
    static std::vector<Choice> Choices();
    Choice Pick(const std::vector<Choice>& choices);

    std::mt19937 random_;
    std::map<std::string, int> timesChosen_;
};
