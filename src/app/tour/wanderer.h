// Explores the app at random. Chooses each line of a journey from everything that can be touched, and prefers
// what it has done least.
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
        std::string kind;  // the wanderer counts how often it has chosen each kind
        double weight = 1;
    };
    static std::vector<Choice> Choices();
    Choice Pick(const std::vector<Choice>& choices);

    std::mt19937 dice_;
    std::map<std::string, int> timesChosen_;
};
