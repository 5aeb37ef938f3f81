/*
 * Each RunState adds itself to one list when it is constructed, and ResetAll goes through that
 * list. Nothing leaves it, so a state must exist until the program ends.
 */
#include "platform/run_state.h"

namespace {
// Created on first use, because states in other files register before main, in no fixed order.
std::vector<RunStateBase*>& All() {
    static std::vector<RunStateBase*> all;
    return all;
}
}  // namespace

RunStateBase::RunStateBase() { All().push_back(this); }

void RunStateBase::ResetAll() {
    for (RunStateBase* state : All()) state->Reset();
}
