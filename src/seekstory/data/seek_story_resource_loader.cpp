/*
 * Opens pictures from an archive's folder and keeps them by name until ClearTextureCache() drops
 * them. A missing file isn't remembered, so the next call looks for it again.
 */
#include "seekstory/data/seek_story_resource_loader.h"

#include "core/storage/file_utility.h"
#include "platform/draw/photo.h"
#include "platform/log.h"

namespace Pirou::SeekStory {

PictureRef SeekStoryResourceLoader::GetTexture(const std::string& fileName) {
    if (fileName.empty()) return nullptr;
    if (const auto known = textureCacheMap_.find(fileName); known != textureCacheMap_.end())
        return known->second;
    // "face" and "face.png" open the same file but are cached separately, because the key is the
    // name as given.
    const auto path = fileLoader_.GetPathOfFile(fileName.ends_with(".png") ? fileName : fileName + ".png");
    if (!FileUtility::IsFile(path)) {
        Log::Info("File not found: {}", path.string());
        return nullptr;
    }
    return textureCacheMap_[fileName] = OpenPhoto(path);
}

}  // namespace Pirou::SeekStory
