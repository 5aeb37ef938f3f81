/*
 * Loads the game's files and connects its parts. Init() checks and reads the files, then starts
 * the music, the controller and the first page; Show() starts the title and belongs after an
 * Init() that returned true, since the controller reads the repository from here.
 */
#include "seekstory/screens/find_friend_root.h"

#include "core/storage/file_utility.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "seekstory/screens/find_friend_main_controller.h"
#include "seekstory/screens/find_friend_page_manager.h"
#include "seekstory/screens/seek_story_sound_player.h"

namespace Pirou::SeekStory {

bool FindFriendRoot::Init(const FindFriendInitParam& param) {
    const auto network = param.fileLoader.GetPathOfFile(param.snsFileName + ".sns");
    const auto evidence = param.fileLoader.GetPathOfFile(param.evidenceFileName + ".evidence");
    const auto music = param.fileLoader.GetPathOfFile(param.bgmFileName + ".mp3");
    const bool hasMusic = !param.bgmFileName.empty();
    // Without music the network file is simply checked twice, so an empty music name can't make
    // the game fail.
    for (const auto& file : {network, evidence, hasMusic ? music : network}) {
        if (FileUtility::IsFile(file)) continue;
        Log::Info("FindFriendRoot: ファイルが存在しません。 {}", file.string());
        return false;
    }
    auto repository = FindFriendRepository::LoadAll(network, evidence);
    if (!repository) return false;
    // Has to be in place before GotoPage() below, because the pages read the repository through
    // this object.
    repository_ = std::move(*repository);
    resourceLoader_.emplace(param.fileLoader);

    auto* sounds = Host().First<SeekStorySoundPlayer>();
    if (hasMusic) sounds->PlayBGM(music);
    auto* controller = Get<FindFriendMainController>();
    controller->Init(repository_);
    controller->onCompleteEvidence = [this, sounds] {
        // `onWillExit` is read when the game ends, so it may also be set after Init().
        sounds->StopBGM();
        if (onWillExit) onWillExit();
    };
    auto* pages = Get<FindFriendPageManager>();
    // Hides all pages, so it has to run before the first one opens.
    pages->Init();
    pages->GotoPage(PageType::Home);
    return true;
}

void FindFriendRoot::Show() { Start(Get<FindFriendMainController>()->HideSplashTask()); }

static const auto type = ComponentType<FindFriendRoot>("SeekStory.FindFriendRoot");

}  // namespace Pirou::SeekStory
