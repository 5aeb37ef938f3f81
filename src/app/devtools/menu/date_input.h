// Four wheels to choose a date and an hour. The first year is that of the date passed to SetData.
#pragma once

#include "platform/device/date_time.h"
#include "platform/ui/lists/centered_list.h"

class DebugDateInput : public Component {
public:
    void SetData(DateTime date);
    DateTime Date() const;

private:
    CenteredList& Wheel(std::string_view name) const;
    int ChosenNumber(std::string_view name) const;
    void FillWheel(std::string_view name, int first, int last, int chosen) const;
    void FillDays(int chosen) const;
};
