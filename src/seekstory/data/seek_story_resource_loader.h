// The pictures of an archive, by the names that its data files call them.
#pragma once

#include "platform/draw/picture.h"
#include "seekstory/data/seek_story_file_loader.h"

namespace Pirou::SeekStory {

class SeekStoryResourceLoader {
public:
    explicit SeekStoryResourceLoader(SeekStoryFileLoader fileLoader) : fileLoader_(std::move(fileLoader)) {}

    PictureRef GetTexture(const std::string& fileName);  // null for no name, or where there is none
    void ClearTextureCache(const std::string& fileName) { textureCacheMap_.erase(fileName); }

private:
    SeekStoryFileLoader fileLoader_;
    std::map<std::string, PictureRef> textureCacheMap_;
};

}  // namespace Pirou::SeekStory
