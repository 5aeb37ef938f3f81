// Loads the pictures of an archive by the names in its data files.
#pragma once

#include "platform/draw/picture.h"
#include "seekstory/data/seek_story_file_loader.h"

namespace Pirou::SeekStory {

class SeekStoryResourceLoader {
public:
    explicit SeekStoryResourceLoader(SeekStoryFileLoader fileLoader) : fileLoader_(std::move(fileLoader)) {}

    PictureRef GetTexture(const std::string& fileName);  // null if the name is empty or the file is missing
    void ClearTextureCache(const std::string& fileName) { textureCacheMap_.erase(fileName); }

private:
    SeekStoryFileLoader fileLoader_;
    std::map<std::string, PictureRef> textureCacheMap_;
};

}  // namespace Pirou::SeekStory
