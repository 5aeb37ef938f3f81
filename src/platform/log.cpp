/*
 * Passes each message to the registered listeners and, unless it is a silenced Info, to the
 * terminal; Exception goes through Write too. The mutex guards the listeners and their numbers,
 * but isn't held while a listener runs.
 */
#include "platform/log.h"

#include <boost/core/demangle.hpp>

#include <mutex>

#include "platform/terminal.h"

namespace {

std::mutex mutex;
std::map<int, Log::Listener> listeners;
int lastNumber = 0;

const char* Name(Log::Level level) {
    switch (level) {
        case Log::Level::Info:
            return "info";
        case Log::Level::Warning:
            return "warning";
        case Log::Level::Error:
            return "error";
        case Log::Level::Exception:
            return "exception";
    }
    return "";
}

}  // namespace

namespace Log {

void Write(Level level, std::string_view text) {
    if (level != Level::Info || isVerbose) Terminal::PrintError(fmt::format("{}: {}", Name(level), text));
    std::map<int, Listener> copy;  // a listener may log, or remove itself
    {
        std::lock_guard lock(mutex);
        // Calling listeners under the lock could deadlock when one calls RemoveListener. Because
        // of the copy, a listener may still be called shortly after its removal.
        copy = listeners;
    }
    for (auto& [number, listener] : copy) listener(level, text);
}

void Exception(std::string_view where, const std::exception& exception) {
    Write(Level::Exception, fmt::format("{}: {}: {}", where, boost::core::demangle(typeid(exception).name()),
                                        exception.what()));
}

int AddListener(Listener listener) {
    std::lock_guard lock(mutex);
    // Numbers start at 1 and aren't reused.
    listeners.emplace(++lastNumber, std::move(listener));
    return lastNumber;
}

void RemoveListener(int number) {
    std::lock_guard lock(mutex);
    listeners.erase(number);
}

}  // namespace Log
