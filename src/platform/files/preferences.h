// Small values that the app finds again at its next start. Main thread only.
//
// Each write adds a line to one file; what was written before is never touched, so that a crash costs at most
// the value that is being written.
#pragma once

namespace Preferences {

// Tries again to read a file that exists but couldn't be read. False if it still can't: then the file isn't
// changed, and new values stay in memory until it can be read.
[[nodiscard]] bool Read();

bool Has(std::string_view key);
// The value, when one of this type is there.
std::string GetText(std::string_view key, std::string_view otherwise = {});
int GetInt(std::string_view key, int otherwise = 0);
float GetFloat(std::string_view key, float otherwise = 0);

void Set(std::string_view key, std::string_view value);
void Set(std::string_view key, int value);
void Set(std::string_view key, float value);

void Delete(std::string_view key);
void DeleteAll();

// Deletes the keys `gone` and sets `come` in one write: after a crash, all of it is done or nothing. False if
// the file can't be written; then nothing has changed.
using Texts = std::map<std::string, std::string, std::less<>>;
[[nodiscard]] bool WriteBatch(const std::vector<std::string>& gone, const Texts& come);

// Waits until all that was set outlasts a power cut, too. An old disk takes a second for it.
void WaitForDisk();

}  // namespace Preferences
