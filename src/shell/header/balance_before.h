// What the header shows while cards still count up today's presents: the balances without them.
#pragma once

#include "platform/run_state.h"

struct BalanceBefore {
    int points = 0;
    int hearts = 0;
};
inline RunState<std::optional<BalanceBefore>> balanceBefore;
