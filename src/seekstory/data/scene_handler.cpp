// Opens the game and the list of evidence on top of the story.

#include "interfaces/seekstory.h"
#include "platform/scene/layout.h"
#include "seekstory/data/seek_story_scene_handler_data.h"
#include "seekstory/evidence/evidence_list_root.h"
#include "seekstory/screens/find_friend_root.h"
#include "seekstory/texts.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/loading_panel.h"
#include "shell/popups/overlay_parent.h"
#include "shell/texts/message.h"
#include "story/engine/loop/story_handler.h"

namespace {

using namespace Pirou::SeekStory;
using FileStatus = SeekStoryFileLoader::FileStatus;

constexpr int kBelowPopups = 500;  // panel depth below the popup that opens if a download fails

// Shows the layout when its archive is ready and `init` has found all files. Otherwise asks the reader
// whether to download the archive again. Returns null if they refuse.
template <class Root, class Init>
Task<Ref<Root>> Open(std::string archive, std::string layout, std::string question, std::string refusal,
                     Init init) {
    // Each round looks at the archive afresh. The loop ends when a screen is ready or the reader
    // refuses.
    while (true) {
        const auto loader = SeekStorySceneHandler::LoaderOf(archive);
        if (loader && loader->GetFileStatus() == FileStatus::Ready) {
            // The screen must exist before `init`, which fills it and reports whether all files
            // were found.
            Object* screen = Layout::Load(layout)->Instantiate(OverlayParent());
            auto* root = screen->Get<Root>();
            if (init(*root, *loader)) co_return root;
            screen->Destroy();
            // The archive counts as Ready although `init` couldn't use it. Unless it is deleted,
            // the download below would skip it, and the next round would fail in the same way.
            loader->Delete();
        }
        const bool triesAgain =
            co_await CommonPopupManager::Ask(question, Message::ApiErrorButtonRetry, refusal);
        if (!triesAgain) co_return nullptr;
        CommonWebRequest::GetLoadingPanel()->Visible(kBelowPopups);
        // The result isn't needed: the next round checks the status of this archive itself. The
        // task may fail because of another archive while this one is ready.
        co_await SeekStorySceneHandler::DownloadAndUnzipArchivesTask([](float) {});
        CommonWebRequest::GetLoadingPanel()->Invisibul();
    }
}

}  // namespace

namespace SeekStorySceneHandler {

Task<> PlaySeekTask(std::string scriptId, SeekPlayTiming timing) {
    const auto* found = Data().Find(scriptId, timing);
    // Also leaves if a game is already open, so that there is never a second one on top of it.
    if (!found || FindFriendRoot::Singleton()) co_return;
    // A copy, because `found` points into the shared data, which the next chapter's reply
    // replaces, and this task waits until the game is closed.
    const SeekStorySceneHandlerData::MScenarioSeekPlay game = *found;
    if (auto* story = ScriptEngine::StoryHandler::Singleton()) story->OnStopForward();
    const auto init = [game](FindFriendRoot& root, const SeekStoryFileLoader& loader) {
        return root.Init({loader, game.data_file_name_1, game.data_file_name_2, game.bgm_file_name});
    };
    const Ref<FindFriendRoot> root =
        co_await Open<FindFriendRoot>(game.resource_archive_name, "Prefabs/SeekStory/FindFriend",
                                      Message::SeekStoryUnavailable, Message::SkipSeekStory, init);
    // The reader chose to go on without the game.
    if (!root) co_return;
    const CloseSignal closing;
    // Connected before Show(), so that the signal can't miss an early exit.
    root->onWillExit = closing.AsCallback();
    root->Show();
    co_await closing.Wait();
    root->Host().Destroy();
}

bool ExistsEvidenceList() { return Data().evidenceData.has_value(); }

Task<> ShowEvidenceListTask() {
    if (!ExistsEvidenceList()) co_return;
    // Closing the list only hides it, so a later call finds it here and shows it again without
    // loading its files.
    Ref<EvidenceListRoot> root = EvidenceListRoot::Singleton();
    if (!root) {
        // Copied for the same reason as the game in PlaySeekTask(): Open() may wait for a
        // download.
        const auto evidence = *Data().evidenceData;
        const auto init = [evidence](EvidenceListRoot& list, const SeekStoryFileLoader& loader) {
            return list.Init(loader, evidence.data_file_name);
        };
        root =
            co_await Open<EvidenceListRoot>(evidence.resource_archive_name, "Prefabs/SeekStory/EvidenceList",
                                            Message::SeekEvidenceUnavailable, Message::No, init);
    }
    if (!root) co_return;
    // A list from an earlier call is still hidden at this point. The loop then waits until the
    // reader hides it, and tests `root` first because the list may be destroyed meanwhile.
    root->Host().SetShown(true);
    while (root && root->Host().IsShown()) co_await NextFrame{};
}

}  // namespace SeekStorySceneHandler
