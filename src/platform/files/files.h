// How the app treats files, so that none is ever half written and no name leads out of its folder.
#pragma once

namespace Files {

// Resolves a relative path that came from outside (a server, an archive, a story); nothing if it leads out of
// the folder, or to the folder itself.
std::optional<std::filesystem::path> Inside(const std::filesystem::path& folder, std::string_view name);

// Makes the folder where there is none. False where nothing can be kept in it.
bool Prepare(const std::filesystem::path& folder);

std::optional<std::string> Read(const std::filesystem::path& file);  // nothing when it can't be read
// The same, for files that must not be lost. With an error the file exists but can't be read now: don't
// overwrite it.
std::optional<std::string> Read(const std::filesystem::path& file, std::error_code& error);

// Replaces the file, and creates its folder if needed. Readers, and the next start after a crash, find either
// the old content or all of the new. From any thread.
//
// This can take a second on an old disk. Outlasts::Crash doesn't wait for the disk: a power cut soon
// afterwards may leave an empty file.
enum class Readers { Owner, Everybody };
enum class Outlasts { PowerCut, Crash };
std::error_code Write(const std::filesystem::path& file, std::string_view bytes,
                      Readers readers = Readers::Owner, Outlasts outlasts = Outlasts::PowerCut);

}  // namespace Files
