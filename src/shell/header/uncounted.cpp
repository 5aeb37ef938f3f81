#include "shell/header/uncounted.h"

#include "platform/run_state.h"
#include "state/user/user_dao.h"

namespace {

RunState<Currency> hidden;  // by all of them

}  // namespace

Uncounted::Uncounted(Currency gain) : gain_(gain) { *hidden += gain; }
Uncounted::~Uncounted() { Release(gain_); }

void Uncounted::Release(Currency part) {
    gain_ += -part;
    *hidden += -part;
}

// A reader may have spent some of it before it was counted up.
Currency Uncounted::Balance() {
    return {std::max(0, User().TotalPoint() - hidden->points), std::max(0, User().Heart() - hidden->hearts)};
}
