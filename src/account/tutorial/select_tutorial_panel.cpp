// Lets a new reader choose the genres that they like. The app can also choose some for them.

#include <random>

#include "account/tutorial/first_titles.h"
#include "account/tutorial/texts.h"
#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

// choices_ holds the ticks and who set them. Whatever changes it calls Show afterwards, which
// derives the check marks and the state of both buttons from it. Finish sends the reader's ticks
// and the app's as separate lists.
class SelectTutorialPanel : public Component {
public:
    // An upper limit: if fewer genres are on offer, the app takes them all.
    static constexpr std::size_t AUTO_SELECT_COUNT = 3;

    // Chooses one of the genres that the server recommends most, and others at random.
    void OnTapAuto() {
        // Works on a copy, because the list is cut below while Show still needs every genre in
        // genres_.
        std::vector<TutorialSelectDto> genres = genres_;
        std::ranges::shuffle(genres, std::mt19937(std::random_device()()));
        // Finds the first of the highest priorities. As the list is already shuffled, chance
        // decides between equal ones.
        const auto best = std::ranges::max_element(genres, {}, &TutorialSelectDto::recommendPriority);
        // Moves the best genre to the front, where the cut below can't remove it. Shuffled
        // priorities 1, 4, 2, 9, 3 become 9, 4, 2, 1, 3, of which 9, 4 and 2 remain. The list must
        // have at least one genre.
        std::iter_swap(genres.begin(), best);
        // Drops the app's earlier picks, so that another tap replaces them instead of adding to
        // them.
        choices_.clear();
        genres.resize(std::min(genres.size(), AUTO_SELECT_COUNT));
        for (const TutorialSelectDto& genre : genres) choices_[genre.id] = Choice::App;
        Show();
    }

    void OnTapFinish() { Start(Finish()); }
    void ClosePopup() { CommonPopupManager::Close(Host()); }  // the reader looks around without a guide

protected:
    void OnCreate() override {
        const Object& sheet = *Host().Child("Sheet");
        SetText(sheet, "Header", Message::SelectTutorialPanel1);
        SetText(sheet, "Header2", Message::SelectTutorialPanel2);
        SetText(sheet, "AutoSelectButton", Message::SelectTutorialPanel3);
        SetText(sheet, "ConfirmButton/Label", Message::Complete);
        Start(StartTask());
    }

private:
    enum class Choice { None, Reader, App };  // who has chosen the genre

    Task<> StartTask() {
        genres_ = co_await TutorialSelectDao::Using();
        // Without genres there is nothing to tick, so the panel closes before the sheet is shown.
        if (genres_.empty()) co_return ClosePopup();
        auto& grid = *Host().First<Grid>();
        const auto* base = Host().Child("Sheet/TitleBase")->Get<Template>();
        for (const TutorialSelectDto& genre : genres_) {
            Object& cell = *base->Make(&grid.Host());
            // Show finds the cell of a genre by this name, so it has to be the plain ID.
            cell.SetName(std::to_string(genre.id));
            FadeInPicture(*cell.Child("Texture"), genre.ThumbnailFileName(), cell.Child("LoadingIcon"));
            cell.Get<Button>()->tap.Add(this, [this, id = genre.id] { OnTapThumb(id); });
        }
        SetShown(Host(), "Sheet", true);
        grid.Reposition();
        // Needs the cells made above. As nothing is ticked yet, it offers the automatic choice and
        // disables ConfirmButton.
        Show();
        co_await EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW,
                                            EventLogDao::CurrentScreenName(), "SelectTutorial");
    }

    void OnTapThumb(int id) {
        // A genre that isn't in the map yet is added here as Choice::None, the enum's zero value.
        Choice& choice = choices_[id];
        // A tap removes a tick whoever set it, and a new tick is always the reader's. Tapping one
        // of three picks of the app leaves two; tapping it again makes it the reader's own.
        choice = choice == Choice::None ? Choice::Reader : Choice::None;
        Show();
    }

    void Show() {
        for (const TutorialSelectDto& genre : genres_) {
            const auto choice = choices_.find(genre.id);
            // A genre without an entry and one whose tick was removed look the same.
            const bool isChosen = choice != choices_.end() && choice->second != Choice::None;
            SetShown(*Host().First<Grid>()->Host().Child(std::to_string(genre.id)), "Check", isChosen);
        }
        // One tick of the reader's own hides AutoSelectButton, because OnTapAuto would wipe it
        // with the rest of choices_. When the last own tick goes, the button returns.
        const bool hasOwn = !ChosenBy(Choice::Reader).empty();
        SetShown(Host(), "Sheet/AutoSelectButton", !hasOwn);
        Host()
            .Child("Sheet/ConfirmButton")
            ->Get<Button>()
            ->SetEnabled(hasOwn || !ChosenBy(Choice::App).empty());
    }

    Task<> Finish() {
        // Further taps on the button end here, so the choice is sent once.
        if (std::exchange(isLeaving_, true)) co_return;
        // A local of the coroutine, so it lives through both waits, the one for the server and the
        // one for the next scene.
        CallOverlay overlay;
        overlay.Show();
        // The flag and the change of scene wait until this call has returned.
        co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_TUTORIAL_SELECT_REGIST,
                                                   {{"selected_id", ChosenBy(Choice::Reader)},
                                                    {"auto_selected_id", ChosenBy(Choice::App)},
                                                    {"tutorial_id", static_cast<int>(FirstLaunchApp)}});
        SessionData::Set(SessionDataKey::PROLOGUE_TUTORIAL_FLAG, true);
        co_await CommonSceneManager::LoadScene(SceneName::HomeScene);
    }

    // The IDs come in ascending order, as the map is sorted. With 4 chosen by the app, 7 unticked
    // again and 9 chosen by the reader, Choice::Reader gives 9 and Choice::App gives 4.
    std::vector<int> ChosenBy(Choice who) const {
        std::vector<int> ids;
        for (const auto& [id, choice] : choices_)
            if (choice == who) ids.push_back(id);
        return ids;
    }

    // Filled once by StartTask; the cells in the grid match this list.
    std::vector<TutorialSelectDto> genres_;
    // Keyed by genre ID. A missing entry means the same as Choice::None.
    std::map<int, Choice> choices_;
    bool isLeaving_ = false;
};

const auto type = ComponentType<SelectTutorialPanel>("SelectTutorialPanel")
                      .Method("ClosePopup", &SelectTutorialPanel::ClosePopup)
                      .Method("OnTapAuto", &SelectTutorialPanel::OnTapAuto)
                      .Method("OnTapFinish", &SelectTutorialPanel::OnTapFinish);

}  // namespace
