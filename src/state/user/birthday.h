// Splits a birthday into its parts, to show it in a text. The server sends it as a number: 20010105.
#pragma once

struct BirthdayDigits {
    std::string year, month, day;  // "2001", "01", "05"

    // Nothing if the number doesn't have eight digits. The server sends 0 if it doesn't know the birthday.
    static std::optional<BirthdayDigits> Of(int birthday) {
        if (birthday < 1000'00'00 || birthday > 9999'99'99) return std::nullopt;
        const std::string digits = std::to_string(birthday);
        return BirthdayDigits{digits.substr(0, 4), digits.substr(4, 2), digits.substr(6)};
    }
};
