// The album's screen: a list of the titles whose stories have pictures for the reader.

#include "core/storage/session_data.h"
#include "interfaces/storydetail.h"
#include "myroom/album/album_list_popup.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/texts.h"
#include "shell/widgets/title_picture.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;

namespace {

// These values are both the positions in kSorts and what is stored in the session data. Keep the
// order of the two in step.
enum { kNewest, kOldest };
constexpr const char* kSorts[] = {Message::NewStorySortLabel, Message::ReleaseSortLabel};

// Loads the title ids once and rebuilds the buttons from them whenever the order changes. Each
// button starts a loop between the popup with the title's pictures and the popups of their
// stories.
class AlbumListSceneController : public Component {
public:
    void OnChangePullDown() {
        // Any text other than the label for the oldest first counts as newest first.
        const int chosen = sort->SelectedText() == kSorts[kOldest] ? kOldest : kNewest;
        SessionData::Set(ALBUM_TITLE_SELECT_SORT_ID, chosen);
        SetTitleList();
    }

    Ref<Grid> titleGrid;
    Ref<PullDown> sort;

protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::AlbumSceneName);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "AlbumListScene"));
        sort->SetItems({std::begin(kSorts), std::end(kSorts)});
        // On the first visit nothing is stored, and the index 0 selects the newest first.
        sort->Select(kSorts[SessionData::Get<int>(ALBUM_TITLE_SELECT_SORT_ID)]);
    }

    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask() {
        titles_ = co_await AlbumTitleDao::Using();
        // The buttons are made before the scene starts, so the list is already in place then.
        SetTitleList();
        co_await CommonSceneManager::StartScene();
        // The reader comes back from a chapter or a film that began in a story's popup. That popup
        // opens again first, and after it the pictures of the title that AlbumListPopup stored
        // last, with the filters still set.
        if (const int story = StoryDetail::TakeStoryIdToReopen()) {
            co_await ShowStory(story);
            const int title = SessionData::Get<int>(ALBUM_SELECT_TITLE_ID);
            if (title != 0) co_await ShowPictures(title);
        } else {
            // On an ordinary visit, filters and scroll position left over from an earlier one must
            // not affect the first title that is opened.
            AlbumListPopup::ForgetPosition();
        }
    }

    void SetTitleList() {
        titleGrid->Host().DestroyChildren();
        // A copy, so that reversing it leaves titles_ in the server's order. Before loading, or
        // after a failed call, it is empty.
        std::vector<int> titles = titles_.value_or(std::vector<int>());
        // The server sends the newest first: 30, 20, 10 becomes 10, 20, 30.
        if (SessionData::Get<int>(ALBUM_TITLE_SELECT_SORT_ID) == kOldest) std::ranges::reverse(titles);
        std::ranges::for_each(titles, [this](int title) { CreateTitleButton(title); });
        titleGrid->Reposition();
        // Counts the buttons, not the ids, so the notice also appears if none of the titles is in
        // the catalogue. It stays hidden if the call failed, because then nobody knows whether
        // there are pictures.
        SetShown(Host(), "NoData", titles_ && titleGrid->Host().ChildCount() == 0);
    }

    void CreateTitleButton(int titleId) {
        const auto title = MasterDao::MTitleDao()->GetDto(titleId);
        if (!title) return;  // no longer in the catalogue
        Object& button = *Host().First<Template>()->Make(&titleGrid->Host());
        button.SetName(std::to_string(titleId));
        SetText(button, "TitleText", title->name);
        ShowTitlePicture(button, *title);
        button.Get<Button>()->tap.Set([this, titleId] { Start(ShowPictures(titleId)); });
    }

    // A tap on a locked picture opens its story. When the story's popup closes, the pictures appear again.
    Task<> ShowPictures(int titleId) {
        int story = co_await AlbumListPopup::Show(titleId);
        // If the reader taps a locked picture of story 12, Show returns 12, that story's popup
        // opens, and afterwards the list returns. Closing the list without such a tap returns 0
        // and ends the loop.
        while (story != 0) {
            co_await ShowStory(story);
            story = co_await AlbumListPopup::Show(titleId);
        }
        // Only after the loop: between two rounds, the next popup needs the stored tab, filters
        // and position.
        AlbumListPopup::ForgetPosition();
    }

    static Task<> ShowStory(int gstoryId) {
        const CloseSignal closing;
        StoryDetail::Show(gstoryId, EventLogConfig::ROUTE_ALBUM_LIST_SCENE_CONTROLLER, closing.AsCallback());
        // Turns the callback into something to wait for, so the caller goes on only when the
        // story's popup has closed.
        co_await closing.Wait();
    }

    std::optional<std::vector<int>> titles_;  // ids; set when they have loaded
};

const auto type = ComponentType<AlbumListSceneController>("AlbumListSceneController")
                      .Field("titleGrid", &AlbumListSceneController::titleGrid)
                      .Field("sort", &AlbumListSceneController::sort)
                      .Method("OnChangePullDown", &AlbumListSceneController::OnChangePullDown);

}  // namespace
