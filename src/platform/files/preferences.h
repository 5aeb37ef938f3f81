// Small values that the app finds again at its next start. Main thread only.
//
// Each write adds a line to one file; what was written before is never touched, so that a crash costs at most
// the value that is being written.
#pragma once

namespace Preferences {

// Tries again to read the file where it was there and couldn't be read. False: it still can't. It is never
// touched then; what is set lasts until it can be read, or the run ends.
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

// Some go and others come, in one write: after a crash all of it is done, or nothing. False where the file
// can't be written: nothing has changed then.
using Texts = std::map<std::string, std::string, std::less<>>;
[[nodiscard]] bool Exchange(const std::vector<std::string>& gone, const Texts& come);

// Waits until all that was set outlasts a power cut, too. An old disk takes a second for it.
void WaitForDisk();

}  // namespace Preferences
