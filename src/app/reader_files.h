// Chooses the folder for a reader's files. Each server in the settings has its own folder, because other
// servers don't know its readers.
#pragma once

namespace ReaderFiles {

// Marks the folder of --data as the app's, which replaces and deletes files there. Returns what is wrong if
// the folder has other files, and then changes nothing.
[[nodiscard]] std::optional<std::string> Claim(const std::filesystem::path& folder);

// Returns the folder for the files of the reader at this server. It is in the current data folder. If
// `address` is empty, the app uses the sample server in this program, and the files are directly in the data
// folder.
std::filesystem::path FolderFor(std::string_view address);

}  // namespace ReaderFiles
