/*
 * Keeps infos and errors in two lists behind one mutex. An error goes into both, so it appears in
 * its place among the infos and stays in the error list when the other copy is taken or pushed
 * out.
 */
#include "story/engine/site/log.h"

#include <deque>
#include <mutex>

#include "platform/run_state.h"

namespace ScriptEngine::Log {
namespace {

constexpr std::size_t MOST_INFOS = 32;

std::mutex mutex;
RunState<std::deque<std::string>> infos;
RunState<std::deque<std::string>> errors;

// Call it only with the mutex locked.
void AddInfo(std::string line) {
    if (line.empty()) return;
    infos->push_back(std::move(line) + "\n");
    if (infos->size() > MOST_INFOS) infos->pop_front();
}

}  // namespace

void WriteInfo(std::string line) {
    const std::lock_guard lock(mutex);
    AddInfo(std::move(line));
}

void WriteError(std::string line) {
    const std::lock_guard lock(mutex);
    errors->push_back(line + "\n");
    AddInfo(std::move(line));
}

std::string TakeInfos() {
    const std::lock_guard lock(mutex);
    // Emptying the list under the lock puts a line from another thread either in this result or in
    // a later one.
    return fmt::format("{}", fmt::join(std::exchange(infos.Get(), {}), "\n"));
}

std::string Errors() {
    const std::lock_guard lock(mutex);
    return fmt::format("{}", fmt::join(errors.Get(), "\n"));
}

}  // namespace ScriptEngine::Log
