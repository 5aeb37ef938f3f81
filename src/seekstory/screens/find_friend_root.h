// The game's screen over the story: a made-up social network, and evidence to be found in it.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "seekstory/data/repositories.h"
#include "seekstory/data/seek_story_resource_loader.h"

namespace Pirou::SeekStory {

struct FindFriendInitParam {
    SeekStoryFileLoader fileLoader;
    std::string snsFileName, evidenceFileName;  // without their endings
    std::string bgmFileName;                    // empty: no music
};

class FindFriendRoot : public Component, public SceneSingleton<FindFriendRoot> {
public:
    std::function<void()> onWillExit;  // everything is found

    bool Init(const FindFriendInitParam& param);  // false where a file is missing or can't be read
    void Show();

    const FindFriendRepository& Repository() const { return repository_; }
    SeekStoryResourceLoader& ResourceLoader() { return *resourceLoader_; }

    static FindFriendRoot& Of(const Component& part) { return *part.Host().Nearest<FindFriendRoot>(); }

private:
    FindFriendRepository repository_;
    std::optional<SeekStoryResourceLoader> resourceLoader_;
};

}  // namespace Pirou::SeekStory
