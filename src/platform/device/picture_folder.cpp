/*
 * Writes a picture into an album below the user's picture folder. Save tries one numbered name
 * after another until it finds the same picture or a free name.
 */
#include "platform/device/picture_folder.h"

#include <glib.h>

#include "platform/files/files.h"
#include "platform/log.h"

namespace {

// The environment variable wins over the user's configured folder; "Pictures" in the home folder
// is the last resort.
std::filesystem::path Pictures() {
    if (const char* wanted = std::getenv("XDG_PICTURES_DIR")) return wanted;
    if (const char* usual = g_get_user_special_dir(G_USER_DIRECTORY_PICTURES)) return usual;
    return std::filesystem::path(g_get_home_dir()) / "Pictures";
}

// Returns "still.png" for 1, "still-2.png" for 2.
std::string Numbered(const std::filesystem::path& name, int number) {
    if (number == 1) return name.string();
    return fmt::format("{}-{}{}", name.stem().string(), number, name.extension().string());
}

}  // namespace

bool PictureFolder::Save(std::string_view album, std::string_view name, std::string_view bytes) {
    const std::filesystem::path folder = Pictures() / album;
    for (int number = 1;; ++number) {
        const auto file = Files::ResolveInside(folder, Numbered(name, number));
        // The file must lie directly in the album, so a name such as "a/b.png" is refused.
        if (!file || file->parent_path() != folder) return false;
        std::error_code error;
        // symlink_status doesn't follow links, so even a broken link counts as a taken name.
        if (std::filesystem::exists(std::filesystem::symlink_status(*file, error))) {
            if (Files::Read(*file) == bytes) return true;  // the same picture is already there
            continue;
        }
        error = Files::Write(*file, bytes, Files::ReadAccess::Everybody);
        if (error) Log::Info("A picture can't be saved: {}", error.message());
        return !error;
    }
}
