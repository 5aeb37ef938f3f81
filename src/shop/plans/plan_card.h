// Fills a card that describes a plan, line by line.
#pragma once

#include "platform/scene/object.h"

class PlanCard {
public:
    PlanCard(Object& card, const std::string& title);
    ~PlanCard();  // fits the card's height to its lines

    void AddLine(const char* caption, const std::string& value) const;
    void AddText(const std::string& text) const;
    Object& AddRow(const char* templateName) const;

    // Adds how long the reader has had the plan, and when it renews.
    void AddMonths(int months, const std::string& endDate) const;
    void MarkContinuedBonus(const std::string& endDate) const;  // shows the bonus for keeping the plan
    void AddStoryTickets() const;  // adds how many stories the reader can still get with the plan
    void AddBirthday() const;

private:
    Object& card_;
};
