// Explores the app at random. Each step touches something on the screen, preferably what was touched least.
#pragma once

#include <random>

#include "app/tour/journey_line.h"

class Wanderer {
public:
    explicit Wanderer(unsigned seed) : random_(seed) {}

    JourneyLine NextStep();  // the next step, which the caller must carry out

private:
    // A step that could be the next one.
    struct Choice {
        JourneyLine step;   // such as a tap on a button
        std::string kind;   // group, such as a story's chapters; rarely chosen groups are preferred
        double weight = 1;  // how likely the choice is, compared with the others
    };
    static std::vector<Choice> Choices();             // all steps that are possible now
    Choice Pick(const std::vector<Choice>& choices);  // at random, but rarely chosen kinds are likelier

    std::mt19937 random_;
    std::map<std::string, int> timesChosen_;  // by Choice::kind
};
