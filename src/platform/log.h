// The program's log. Never log keys, tokens or personal data.
#pragma once

namespace Log {

enum class Level { Info, Warning, Error, Exception };

// Whether Info messages are printed on the terminal, like those of all other levels. Set it before starting
// other threads.
inline bool isVerbose = false;

// Prints the text on the terminal and passes it to all listeners.
void Write(Level level, std::string_view text);

template <class... Args>
void Info(fmt::format_string<Args...> text, Args&&... args) {
    Write(Level::Info, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Warning(fmt::format_string<Args...> text, Args&&... args) {
    Write(Level::Warning, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args) {
    Write(Level::Error, fmt::format(text, std::forward<Args>(args)...));
}

// Logs an exception that a task or callback hasn't caught.
void Exception(std::string_view where, const std::exception& exception);
// Runs the work and logs the exception if it throws one.
template <class Work>
void Guard(std::string_view where, const Work& work) {
    try {
        work();
    } catch (const std::exception& exception) {
        Exception(where, exception);
    }
}

// A listener gets every message, on the thread that logs it. RemoveListener takes the number that AddListener
// returns.
using Listener = std::function<void(Level, std::string_view)>;
int AddListener(Listener listener);
void RemoveListener(int number);

}  // namespace Log
