// The engine's own log. It is kept in memory, for developers to read while a story runs. May be used from any
// thread.
#pragma once

namespace ScriptEngine::Log {

void WriteInfo(std::string line);   // adds a line; only the newest 32 are kept
void WriteError(std::string line);  // adds an error, which is kept until the app ends

template <class... Args>
void Info(fmt::format_string<Args...> text, Args&&... args) {
    WriteInfo(fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args) {
    WriteError(fmt::format(text, std::forward<Args>(args)...));
}

// Return the lines with a blank line between them.
std::string TakeInfos();  // the newest lines, including errors; each line is returned only once
std::string Errors();     // all errors since the app started

}  // namespace ScriptEngine::Log
