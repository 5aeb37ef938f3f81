// The engine's own log: lines in memory that a developer can look at while a story runs. From any thread.
#pragma once

namespace ScriptEngine::Log {

void WriteInfo(std::string line);  // the newest 32 are kept
void WriteError(std::string line);

template <class... Args>
void Info(fmt::format_string<Args...> text, Args&&... args) {
    WriteInfo(fmt::format(text, std::forward<Args>(args)...));
}
// Errors are kept until the app ends.
template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args) {
    WriteError(fmt::format(text, std::forward<Args>(args)...));
}

// All lines, with a blank one between them.
std::string TakeInfos();  // errors among them
std::string Errors();

}  // namespace ScriptEngine::Log
