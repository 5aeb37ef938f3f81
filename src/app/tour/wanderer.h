// Goes through the app at random: it picks the next line of a journey among what a finger can do, and prefers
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
        std::string kind;  // of which the wanderer remembers how often it was done
        double weight = 1;
    };
    static std::vector<Choice> Choices();
    Choice Pick(const std::vector<Choice>& choices);

    std::mt19937 dice_;
    std::map<std::string, int> done_;
};
