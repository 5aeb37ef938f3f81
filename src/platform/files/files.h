// How the app treats files, so that none is ever half written and no name leads out of its folder.
#pragma once

namespace Files {

// The place of a name or relative path that came from outside (a server, an archive, a story); nothing for
// one that would lead out of the folder, or to the folder itself.
std::optional<std::filesystem::path> Inside(const std::filesystem::path& folder, std::string_view name);

// Makes the folder where there is none. False where nothing can be kept in it.
bool Prepare(const std::filesystem::path& folder);

std::optional<std::string> Read(const std::filesystem::path& file);  // nothing when it can't be read
// The same, for files that matter: with an error the file is there, and may be readable in a moment. Only
// without one it may be made anew.
std::optional<std::string> Read(const std::filesystem::path& file, std::error_code& error);

// Writes the file anew, and its folder where there is none. Until all of it is on the disk, whoever reads the
// file finds what it held before; so does the next start after a crash. From any thread.
//
// An old disk takes a second for it. What has to outlast only the app's own crash doesn't wait: a power cut
// soon afterwards may leave an empty file.
enum class Readers { Owner, Everybody };
enum class Outlasts { PowerCut, Crash };
std::error_code Replace(const std::filesystem::path& file, std::string_view bytes,
                        Readers readers = Readers::Owner, Outlasts outlasts = Outlasts::PowerCut);

}  // namespace Files
