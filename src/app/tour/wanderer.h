// Goes through the app at random: it picks the next line of a journey among what a finger can do, and prefers
// what it has done least. Ways to other places, scenes or popups, draw it for as long as it has seen less of
// them.
#pragma once

#include <random>

#include "app/tour/line.h"

class Wanderer {
public:
    explicit Wanderer(unsigned seed) : dice_(seed) {}

    Line NextLine();

private:
    struct Choice {
        Line line;
        std::string kind;  // of which the wanderer remembers how often it was done
        double weight = 1;
    };
    static std::vector<Choice> Choices();
    Choice Pick(const std::vector<Choice>& choices);
    void Arrive(const std::string& place);
    double Weigh(const Choice& choice);

    std::mt19937 dice_;
    std::map<std::string, int> done_;
    std::string latest_;  // that was done
    std::string place_;
    std::map<std::string, double> steps_;         // in each place
    std::map<std::string, std::string> leadsTo_;  // what led to another place the last time
};
