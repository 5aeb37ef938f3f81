// Four drums for a date and an hour from this year on.
#pragma once

#include "platform/device/date_time.h"
#include "platform/ui/lists/centered_list.h"

class DebugDateInput : public Component {
public:
    void SetData(DateTime date);
    DateTime Date() const;

private:
    CenteredList& Drum(std::string_view name) const;
    int Chosen(std::string_view name) const;
    void Fill(std::string_view name, int first, int last, int chosen) const;
    void FillDays(int chosen) const;  // those of the month
};
