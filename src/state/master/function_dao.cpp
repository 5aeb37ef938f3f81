/*
 * Keeps the flags for features and for their parts in two lists, which share the templates for
 * merging and lookup. A number that isn't in its list counts as disabled.
 */
#include "state/master/function_dao.h"

#include "platform/run_state.h"

namespace {

RunState<FunctionDao> functions;

// Replaces by feature, even in the list of parts: if parts 1, 2 and 3 of feature 8 are stored and
// only part 1 arrives, parts 2 and 3 are dropped.
template <class Flag>
void Merge(std::vector<Flag>& list, const std::vector<Flag>& flags) {
    std::erase_if(list, [&flags](const Flag& old) {
        return std::any_of(flags.begin(), flags.end(),
                           [&old](const Flag& flag) { return flag.functionLId == old.functionLId; });
    });
    list.insert(list.end(), flags.begin(), flags.end());
}

template <class Flag>
bool IsOn(const std::vector<Flag>& list, int Flag::*number, int wanted) {
    // If a number occurs twice, the first entry decides.
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const Flag& flag) { return flag.*number == wanted; });
    return found != list.end() && found->enableFlag;
}

}  // namespace

FunctionDao& FunctionDao::Singleton() { return functions; }

void FunctionDao::SetFunctionLData(const std::vector<MFunctionLDto>& flags) {
    Merge(functionLDtoList_, flags);
}
void FunctionDao::SetFunctionSData(const std::vector<MFunctionSDto>& flags) {
    Merge(functionSDtoList_, flags);
}

bool FunctionDao::GetFunctionLDto(int functionLId) const {
    return IsOn(functionLDtoList_, &MFunctionLDto::functionLId, functionLId);
}
bool FunctionDao::GetFunctionSDto(int functionSId) const {
    return IsOn(functionSDtoList_, &MFunctionSDto::functionSId, functionSId);
}
