// Where the app keeps a reader's files. Each server that is named has a folder of its own: no other knows its
// readers.
#pragma once

namespace ReaderFiles {

// The data folder is the one for all servers, in which the program's own has its readers, too. `address` is
// empty for that one.
std::filesystem::path FolderFor(std::string_view address);

}  // namespace ReaderFiles
