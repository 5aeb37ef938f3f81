// Year, month and day of a birthday, each in a field of its own: "Popup/Profile/BirthdayInput".
#pragma once

#include "platform/ui/controls/input_field.h"

class BirthdayInput : public Component {
public:
    static constexpr int MIN_BIRTHDAY_YEAR = 1900;

    // Birthdays are numbers like 20010203. An invalid one leaves the fields as they are.
    void SetBirthday(int birthday) const;
    std::optional<int> Birthday() const;  // nullopt if the date doesn't exist, or is before MIN_BIRTHDAY_YEAR

    Ref<InputField> yearInput, monthInput, dayInput;
};
