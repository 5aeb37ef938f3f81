// Free points and hearts last 90 days from when the reader was given them. Those that a new reader finds
// stay.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

struct Expiry {
    std::string day;  // "2026-12-24"; empty where nothing expires
    int count = 0;
};
Expiry NextExpiry(const User& user, Currency currency);

void LimitGift(User& user, Currency currency, int count, DateTime now);
void TakeFromGifts(User& user, Currency currency, int count);   // those that expire first go first
void KeepGiftsWithin(User& user, Currency currency, int free);  // there can't be more of them than free ones
void EndOldGifts(Request& request);

}  // namespace Sample
