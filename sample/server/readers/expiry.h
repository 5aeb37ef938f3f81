// Free points and hearts expire 90 days after the reader got them, except those that a new reader starts
// with.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

// Points or hearts that expire on the same day.
struct Expiry {
    std::string day;  // "2026-12-24"; empty if nothing expires
    int count = 0;
};
Expiry NextExpiry(const User& user, Currency currency);

// The next three functions change the list of points and hearts that will expire, but not the balance.
void AddExpiring(User& user, Currency currency, int count, DateTime now);  // for 90 days
void SpendExpiring(User& user, Currency currency, int count);              // removes the earliest first
void LimitExpiring(User& user, Currency currency, int free);               // keeps the latest, up to `free`

void RemoveExpired(Request& request);  // takes expired points and hearts from the reader

}  // namespace Sample
