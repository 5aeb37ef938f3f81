// Chooses the folder for a reader's files. Each server in the settings has its own folder, because other
// servers don't know its readers.
#pragma once

namespace ReaderFiles {

// Returns a folder below the current data folder, or that folder itself if `address` is empty, for the sample
// server in this program.
std::filesystem::path FolderFor(std::string_view address);

}  // namespace ReaderFiles
