// Lets a new reader choose a title. Readers who have older apps are offered the titles of those apps.

#include "account/tutorial/first_steps.h"
#include "account/tutorial/first_titles.h"
#include "account/tutorial/offered_title.h"
#include "account/tutorial/texts.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/startup/other_apps.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

using Offers = std::vector<TutorialTitleListDto>;

constexpr char kName[] = "SelectStoryTutorial";
constexpr int kWithOtherApps = 2;  // User().userInstallType of readers who have older apps

// Keeps the titles of older apps that the reader has; if there are none, the titles for beginners. Returns
// true if the reader has older apps, or if the device doesn't tell which apps are installed.
bool KeepOffered(Offers& titles) {
    // Pairs each title ID with the scheme of its app, by which FindMissingApps looks for the app.
    std::map<int, std::string> schemes;
    for (const auto& title : titles) schemes[title.titleId] = title.activeSchemeName;
    // There are three outcomes. If 2 of the titles 1, 2 and 3 is missing, 1 and 3 stay and the
    // result is true. If all are missing, the beginners' titles stay and the result is false. If
    // the device gives no answer, the beginners' titles stay but the result is true.
    const auto missing = FindMissingApps(schemes);
    // Reads the content of missing, so it may run only after missing has been tested, as the order
    // of the condition below ensures.
    const auto isMissing = [&](const auto& title) { return missing->contains(title.titleId); };
    // For an empty list all_of is true, so an empty list takes the path for beginners and stays
    // empty.
    if (missing && !std::ranges::all_of(titles, isMissing)) {
        std::erase_if(titles, isMissing);
        return true;
    }
    std::erase_if(titles, [](const auto& title) { return !title.IsForBeginners(); });
    return !missing;
}

// Shows one of two lists: titles from older apps, whose tap opens the title's page, or cards for
// beginners, which offer a guide and a prologue. OpenTitle and BeginPrologue share isLeaving_, so
// the first of them to run shuts out the other.
class SelectStoryTutorialPanel : public Component {
public:
    // Called when the reader wants to find a story without a guide.
    void OnTapButton() {
        // Reported before the panel closes, so that the current screen's name is read while the
        // panel is still open.
        Report("FindYourselfButton");
        OnTapTitleChoice();
    }

    // The common way out without a title: both buttons above and below use it, and so does
    // StartTask if there is nothing to offer.
    void OnTapTitleChoice() { CommonPopupManager::Close(Host()); }

    void OnTitleRecommendButton() {
        Report("DiagnosisButton");
        // Closes this panel before the next popup opens, so that the two don't lie on top of each
        // other.
        OnTapTitleChoice();
        CommonPopupManager::ShowPopup("Prefabs/Panel/Tutorial/TitleRecommendPopup");
    }

protected:
    void OnCreate() override {
        Start(StartTask());
        // Runs beside StartTask, so the view is reported without waiting for the list, and even if
        // the list turns out to be empty.
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                         kName));
    }

private:
    Task<> StartTask() {
        Offers titles = co_await TutorialTitleListDao::Using();
        const bool isOwner = KeepOffered(titles);
        if (titles.empty()) co_return OnTapTitleChoice();
        // Puts the lowest number first. Titles with equal numbers keep the order in which they
        // came, so the numbers 2, 1, 1 give the two 1s in their old order and then the 2.
        std::ranges::stable_sort(titles, {}, &TutorialTitleListDto::sortNumber);
        isOwner ? ShowOwned(titles) : ShowBeginners(titles);
        // A reader of install type 2 whose apps were not found gets the beginners' list with both
        // buttons, CloseButton and AloneButton. Other beginners get only CloseButton, and readers
        // with the owned list only AloneButton.
        SetShown(Host(), "Sheet/CloseButton", !isOwner);
        SetShown(Host(), "Sheet/ScrollPanel/Table/AloneButton",
                 isOwner || User().userInstallType == kWithOtherApps);
        SetText(Host(), "Sheet/ScrollPanel/Table/AloneButton/Label", Message::TutorialMessage4);
        SetShown(Host(), "Sheet", true);
        // Comes last, because the rows and the visible buttons are settled only now.
        Host().First<Table>()->Reposition();
    }

    void ShowOwned(const Offers& titles) {
        SetText(Host(), "Sheet/Header", Message::TutorialMessage21);
        auto& grid = *Host().First<Grid>();
        const auto* base = Host().Child("Sheet/TitleButtonBase")->Get<Template>();
        for (const auto& offer : titles) {
            const auto title = MasterDao::MTitleDao()->GetDto(offer.titleId);
            const Object& cell = *base->Make(&grid.Host());
            SetText(cell, "Text", title->name);
            ShowJacket(*cell.Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
            // Captures the ID by value, because the list ends with StartTask while the button
            // lives on.
            cell.Get<Button>()->tap.Add(this, [this, id = offer.titleId] { Start(OpenTitle(id)); });
        }
        grid.Reposition();
    }

    void ShowBeginners(const Offers& titles) {
        SetText(Host(), "Sheet/Header", Message::TutorialMessage15);
        const auto* cards = Host().Child("Sheet/ScrollPanel/Table/Cards")->First<Template>();
        for (const auto& offer : titles) {
            const int id = offer.titleId;
            // The first action opens the guide and leaves isLeaving_ alone, so it can be used
            // again and again. The second starts the prologue and works once.
            OfferedTitle::Show(
                *cards->Make(), id, offer.caption, *this, [id] { OfferedTitle::OpenGuide(id); },
                [this, id] { Start(BeginPrologue(id)); });
        }
        cards->Host().Nearest<Table>()->Reposition();
    }

    Task<> OpenTitle(int titleId) {
        // Taps may still arrive while the guide is being ended below. If titles 5 and 8 are tapped
        // quickly, only 5 opens.
        if (std::exchange(isLeaving_, true)) co_return;
        // The title's page opens only after the guide has ended.
        co_await FirstSteps::EndGuide();
        Titles::OpenPage(titleId);
    }

    Task<> BeginPrologue(int titleId) {
        if (std::exchange(isLeaving_, true)) co_return;
        co_await FirstSteps::BeginPrologue(titleId);
    }

    // Doesn't wait for the log call, so the buttons that use it react at once.
    void Report(std::string button) {
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(),
                                         kName, std::move(button)));
    }

    bool isLeaving_ = false;  // the reader has chosen a title; further taps are ignored
};

const auto type = ComponentType<SelectStoryTutorialPanel>("SelectStoryTutorialPanel")
                      .Method("OnTapButton", &SelectStoryTutorialPanel::OnTapButton)
                      .Method("OnTapTitleChoice", &SelectStoryTutorialPanel::OnTapTitleChoice)
                      .Method("OnTitleRecommendButton", &SelectStoryTutorialPanel::OnTitleRecommendButton);

}  // namespace
