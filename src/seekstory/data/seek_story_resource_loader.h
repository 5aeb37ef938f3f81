// The pictures of an archive, by the names that its data files call them.
#pragma once

#include "platform/draw/picture.h"
#include "seekstory/data/seek_story_file_loader.h"

namespace Pirou::SeekStory {

class SeekStoryResourceLoader {
public:
    explicit SeekStoryResourceLoader(SeekStoryFileLoader fileLoader) : _fileLoader(std::move(fileLoader)) {}

    PictureRef GetTexture(const std::string& fileName);  // null for no name, or where there is none
    void ClearTextureCache(const std::string& fileName) { _textureCacheMap.erase(fileName); }

private:
    SeekStoryFileLoader _fileLoader;
    std::map<std::string, PictureRef> _textureCacheMap;
};

}  // namespace Pirou::SeekStory
