// Lets a new reader choose one of the most popular titles, and asks for confirmation before its story starts.

#include "account/tutorial/first_steps.h"
#include "account/tutorial/first_titles.h"
#include "account/tutorial/texts.h"
#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

// Names this popup in both event log calls, the one for its appearance and the one for the start
// of a prologue.
constexpr char kName[] = "SelectPrologueTutorial";

// StartTask fills the grid and shows the sheet. A tap on a cell's button goes to OnTapButton,
// which keeps the title in titleId_ and shows ConfirmPopup; its OK button starts the story of the
// title kept there.
class SelectPrologueTutorialPanel : public Component {
public:
    void OnTapBackButton() { SetShown(Host(), "ConfirmPopup", false); }  // to choose another title
    void OnTapOkButton() { Start(BeginPrologue()); }
    void ClosePopup() { CommonPopupManager::Close(Host()); }  // the reader looks around without a guide

protected:
    void OnCreate() override { Start(StartTask()); }

private:
    Task<> StartTask() {
        auto titles = co_await TutorialTitleListDao::Using();
        // A title stays only if it is for beginners and its prologue ID isn't 0, because
        // BeginPrologue reports that ID.
        std::erase_if(titles, [](const auto& title) {
            return !title.IsForBeginners() || Titles::PrologueIdOf(title.titleId) == 0;
        });
        // With nothing to choose from, the panel closes before the grid is filled or the sheet is
        // shown.
        if (titles.empty()) co_return ClosePopup();
        SetText(Host(), "Sheet/Header", Message::TutorialMessage31);
        auto& grid = *Host().First<Grid>();
        const auto* base = Host().Child("Sheet/TitleBase")->Get<Template>();
        for (const TutorialTitleListDto& title : titles) {
            Object& cell = *base->Make(&grid.Host());
            cell.SetName(std::to_string(title.titleId));
            FadeInPicture(*cell.Child("Texture"), title.ThumbnailFileName(), cell.Child("LoadingIcon"));
            SetText(cell, "Caption", title.caption);
            SetText(cell, "Button/Label", Message::TutorialMessage30);
            WebPages::OpenOnTap(*cell.Child("Texture"), title.webviewFileName);
            // The lambda holds its own copy of the title, because the list belongs to this
            // coroutine and is gone by the time of a later tap.
            cell.Child("Button")->Get<Button>()->tap.Add(this, [this, title] { OnTapButton(title); });
        }
        SetShown(Host(), "Sheet", true);
        grid.Reposition();
        // Comes last, so that the reader sees the sheet without waiting for the log call.
        co_await EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW,
                                            EventLogDao::CurrentScreenName(), kName);
    }

    void OnTapButton(const TutorialTitleListDto& title) {
        titleId_ = title.titleId;
        Object& question = *Host().Child("ConfirmPopup");
        // The master data may lack the title. Then the label stays empty, and the reader can still
        // go on.
        const auto record = MasterDao::MTitleDao()->GetDto(titleId_);
        SetText(question, "Sheet/TitleLabel", record ? record->name : "");
        SetText(question, "Sheet/BackButton/Label", Message::TutorialMessage32);
        SetText(question, "Sheet/OkButton/Label", Message::TutorialMessage33);
        Object& picture = *question.Child("Sheet/Thumbnail");
        // One popup serves all titles, so the picture of a title tapped before has to go before
        // the popup appears again.
        picture.Get<Texture>()->SetPicture(nullptr);
        question.SetShown(true);
        FadeInPicture(picture, title.ThumbnailFileName());
    }

    Task<> BeginPrologue() {
        // The exchange sets the flag and returns its old value, so only the first tap on OK gets
        // past this line.
        if (std::exchange(isLeaving_, true)) co_return;
        // Started without waiting, so that the log call doesn't delay the story. For prologue 12,
        // the text ends in "storyId=12".
        Start(EventLogDao::DoEventLogAPI(
            EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(), kName, "",
            fmt::format("|status=初回プロローグ再生|storyId={}", Titles::PrologueIdOf(titleId_))));
        // Set before the wait below, so that the flag is already there while the story is being
        // started.
        SessionData::Set(SessionDataKey::PROLOGUE_TUTORIAL_FLAG, true);
        co_await FirstSteps::BeginPrologue(titleId_);
    }

    int titleId_ = 0;  // the title that the reader has to confirm
    bool isLeaving_ = false;
};

// The strings are separate from the C++ names: renaming a method doesn't change the name under
// which it is registered.
const auto type = ComponentType<SelectPrologueTutorialPanel>("SelectPrologueTutorialPanel")
                      .Method("ClosePopup", &SelectPrologueTutorialPanel::ClosePopup)
                      .Method("OnTapBackButton", &SelectPrologueTutorialPanel::OnTapBackButton)
                      .Method("OnTapOkButton", &SelectPrologueTutorialPanel::OnTapOkButton);

}  // namespace
