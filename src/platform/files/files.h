// Reads and writes files. A file is never left half written, and a name from outside can't lead out of its
// folder.
#pragma once

namespace Files {

// Resolves a relative path from outside, such as a server, an archive or a story. Nothing if it leads out of
// the folder, or to the folder itself.
std::optional<std::filesystem::path> ResolveInside(const std::filesystem::path& folder,
                                                   std::string_view name);

// Creates the folder if necessary. Returns the error if nothing can be written there.
std::error_code PrepareFolder(const std::filesystem::path& folder);

std::optional<std::string> Read(const std::filesystem::path& file);  // nothing if it can't be read
// Reads a file that must not be lost. If `error` is set, the file can't be read now, but may exist: don't
// overwrite it.
std::optional<std::string> Read(const std::filesystem::path& file, std::error_code& error);

// Replaces the file, and creates its folder if necessary. After a crash, the file has either its old content
// or all of the new. Can be called from any thread.
//
// Waiting for an old disk can take a second. With Durability::Crash it doesn't wait, so a power cut soon
// afterwards may leave an empty file.
enum class ReadAccess { Owner, Everybody };
enum class Durability { PowerCut, Crash };  // what the new content survives
std::error_code Write(const std::filesystem::path& file, std::string_view bytes,
                      ReadAccess readers = ReadAccess::Owner, Durability durability = Durability::PowerCut);

}  // namespace Files
