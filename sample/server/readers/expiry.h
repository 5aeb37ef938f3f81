// Free points and hearts expire 90 days after the reader got them, except those that a new reader starts
// with.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

struct Expiry {
    std::string day;  // "2026-12-24"; empty if nothing expires
    int count = 0;
};
Expiry NextExpiry(const User& user, Currency currency);

void RecordExpiry(User& user, Currency currency, int count, DateTime now);
void SpendExpiring(User& user, Currency currency, int count);  // removes those that expire first
void LimitExpiring(User& user, Currency currency, int free);   // at most as many as the reader has free ones
void RemoveExpired(Request& request);

}  // namespace Sample
