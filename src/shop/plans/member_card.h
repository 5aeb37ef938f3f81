// Fills the card of a plan that the reader has, line by line.
#pragma once

#include "platform/scene/object.h"

class MemberCard {
public:
    MemberCard(Object& card, const std::string& title);
    ~MemberCard();  // the card is as high as its lines

    void AddLine(const char* caption, const std::string& value) const;
    void AddText(const std::string& text) const;
    Object& Add(const char* base) const;

    void AddMonths(int months, const std::string& endDate) const;
    void MarkContinuedBonus(const std::string& endDate) const;  // where the server gives one
    void AddStoryTickets() const;
    void AddBirthday() const;

private:
    Object& card_;
};
