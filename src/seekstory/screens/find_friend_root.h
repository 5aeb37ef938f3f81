// The screen of the game FindFriend, on top of the story: a made-up social network in which the reader looks
// for evidence.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "seekstory/data/repositories.h"
#include "seekstory/data/seek_story_resource_loader.h"

namespace Pirou::SeekStory {

struct FindFriendInitParam {
    SeekStoryFileLoader fileLoader;
    std::string snsFileName, evidenceFileName;  // without extensions
    std::string bgmFileName;                    // empty: the story's music continues
};

class FindFriendRoot : public Component, public SceneSingleton<FindFriendRoot> {
public:
    std::function<void()> onWillExit;  // called when the game is over

    bool Init(const FindFriendInitParam& param);  // loads the game; false if a file is missing or damaged
    void Show();                                  // starts the game

    const FindFriendRepository& Repository() const { return repository_; }
    SeekStoryResourceLoader& ResourceLoader() { return *resourceLoader_; }

    static FindFriendRoot& Of(const Component& part) { return *part.Host().Nearest<FindFriendRoot>(); }

private:
    FindFriendRepository repository_;
    std::optional<SeekStoryResourceLoader> resourceLoader_;
};

}  // namespace Pirou::SeekStory
