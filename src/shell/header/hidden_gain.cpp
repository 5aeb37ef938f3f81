#include "shell/header/hidden_gain.h"

#include "platform/run_state.h"
#include "state/user/user_dao.h"

namespace {

RunState<CurrencyAmount> hidden;  // the sum of all HiddenGain objects

}  // namespace

HiddenGain::HiddenGain(CurrencyAmount gain) : gain_(gain) { *hidden += gain; }
HiddenGain::~HiddenGain() { Reveal(gain_); }

void HiddenGain::Reveal(CurrencyAmount part) {
    gain_ += -part;
    *hidden += -part;
}

// Never negative: the reader may already have spent some of the hidden amount.
CurrencyAmount HiddenGain::VisibleBalance() {
    return {std::max(0, User().TotalPoint() - hidden->points), std::max(0, User().Heart() - hidden->hearts)};
}
