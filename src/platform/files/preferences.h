// Small values that are kept when the app restarts. Main thread only.
//
// Set and Delete append a line to one file and leave the earlier lines alone, so that a crash costs at most
// the value that is being written.
#pragma once

namespace Preferences {

// Reads the file again if that has failed before. False if it still fails: then Set and Delete don't change
// the file. New values stay in memory, and are lost once the file can be read.
[[nodiscard]] bool Read();

bool Has(std::string_view key);
// These three return `otherwise` if there is no value of this type.
std::string GetText(std::string_view key, std::string_view otherwise = {});
int GetInt(std::string_view key, int otherwise = 0);
float GetFloat(std::string_view key, float otherwise = 0);

void Set(std::string_view key, std::string_view value);
void Set(std::string_view key, int value);
void Set(std::string_view key, float value);

void Delete(std::string_view key);
void DeleteAll();

// Deletes keys and sets texts in one write: after a crash, all of it is done or nothing. False if the file
// can't be written; then nothing has changed.
using Texts = std::map<std::string, std::string, std::less<>>;
[[nodiscard]] bool WriteBatch(const std::vector<std::string>& deletedKeys, const Texts& newTexts);

// Waits until all values are on the disk, so that even a power cut can't lose them. This can take a second.
void WaitForDisk();

}  // namespace Preferences
