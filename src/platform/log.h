// The program's log. Never hand it keys, tokens or personal data.
#pragma once

namespace Log {

enum class Level { Info, Warning, Error, Exception };

// Whether Info reaches the terminal, as all else does. Set before other threads begin.
inline bool isVerbose = false;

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

// An exception that left a task or a hook: the frame goes on, the report goes out.
void Exception(std::string_view where, const std::exception& exception);
// Does the work, and reports the exception that it may end with.
template <class Work>
void Guard(std::string_view where, const Work& work) {
    try {
        work();
    } catch (const std::exception& exception) {
        Exception(where, exception);
    }
}

// Every entry reaches each listener, on the thread that wrote it. The returned number removes it.
using Listener = std::function<void(Level, std::string_view)>;
int AddListener(Listener listener);
void RemoveListener(int number);

}  // namespace Log
