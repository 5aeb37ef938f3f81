/*
 * Looks up pictures by name in the download cache folder of the session's current title, and
 * decodes them on request.
 */
#include "reader/common/title_pictures.h"

#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "platform/files/files.h"

std::optional<std::filesystem::path> TitlePictures::File(std::string_view name) {
    const std::string title = std::to_string(SessionData::Get<int>(SessionDataKey::TITLE_ID));
    auto file = Files::ResolveInside(FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc, title), name);
    return file && FileUtility::IsFile(*file) ? std::move(file) : std::nullopt;
}

// The result is null if the file is missing or can't be read, so callers have to check it.
PictureRef TitlePictures::Load(std::string_view name) {
    const auto file = File(name);
    const std::optional<std::string> bytes = file ? Files::Read(*file) : std::nullopt;
    return bytes ? Picture::Decode(*bytes) : nullptr;
}
