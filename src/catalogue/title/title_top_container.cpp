/*
 * Builds the first tab of a title's page from the title's layout entries and reacts to taps on
 * them. Each entry's type decides in which grid its button goes and, through OnTapObject, what a
 * tap opens. A reader who has begun the title gets a button to continue in place of the prologue.
 * The star keeps its own state, which changes only when the server has answered.
 */
#include "catalogue/title/title_top_container.h"

#include "catalogue/popups/img_popup.h"
#include "catalogue/texts.h"
#include "catalogue/title/title_scene_controller.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/set_tap_action.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

using TYPE = MTitleLayoutDto::TYPE;

namespace {
constexpr float kAboveName = 8;  // units; moves the button's text up if a chapter's name is below it
}

void TitleTopContainer::OnCreate() {
    titleId_ = TitleSceneController::TitleId();
    titlePageDtoList_ = MasterDao::MTitlePageDao()->GetDtoListTitle(titleId_);
    // Without entries there is nothing to build, so the error scene replaces the page and the
    // remaining setup is skipped.
    if (titlePageDtoList_.empty()) {
        CommonSceneManager::StartOnScene(CommonSceneManager::ErrorScene());
        return;
    }
    const bool hasBegun = User().isTitleContinue(titleId_);
    if (hasBegun) CreateContinueButton();
    // Buttons are made in the order of the entries. Credits have their own grid, while details,
    // movies and web pages share one.
    for (const Entry& entry : titlePageDtoList_) {
        if (entry->type == TYPE::PROLOGUE && !hasBegun) CreatePrologueButton(entry);
        if (entry->type == TYPE::TITLE_CREDIT) CreateDetail(entry, "CreditGrid");
        if (entry->type == TYPE::TITLE_DETAIL || entry->type == TYPE::TITLE_MOVIE ||
            entry->type == TYPE::TITLE_WEBVIEW)
            CreateDetail(entry, "DetailGrid");
    }
    // The grids come first, since the table around them can only be arranged once they have their
    // final sizes.
    for (Grid* grid : Host().All<Grid>()) grid->Reposition();
    Get<Table>()->Reposition();
    favorite_ = User().GetFavoriteFlag(titleId_);
    ShowFavorite();
}

// Copies the template named base into the grid and sets its text. Callers add the tap action and
// the parts that differ.
Object& TitleTopContainer::MakeButton(std::string_view base, std::string_view grid,
                                      const std::string& label) {
    Object& button = *Host().Child(base)->Get<Template>()->Make(Host().Child(grid));
    SetText(button, "Label", label);
    return button;
}

void TitleTopContainer::CreateContinueButton() {
    Object& button = MakeButton("PrologueBase", "PrologueGrid", Message::StoryContinue);
    const std::string scenario = User().GetContinueScenarioName(titleId_);
    // Scenario 0 means that there is no place to continue from. The button is then still shown,
    // but disabled and without a chapter's name.
    const bool isKnown = User().GetTitleContinueScenario(titleId_) != 0;
    SetText(button, "ContinueTitleLabel", fmt::format(Message::ContinueSenarioNameLabel, scenario));
    const bool hasName = isKnown && !scenario.empty();
    SetShown(button, "ContinueTitleLabel", hasName);
    if (hasName) button.Child("Label")->SetPosition(0, kAboveName);
    button.Get<Button>()->tap.Add([this] { OnTapContinue(); });
    button.Get<Button>()->SetEnabled(isKnown);
}

void TitleTopContainer::CreatePrologueButton(const Entry& entry) {
    Object& button = MakeButton("PrologueBase", "PrologueGrid", entry->name);
    SetShown(button, "ContinueTitleLabel", false);
    // Captures the entry's pointer by value, because the reference belongs to the loop in
    // OnCreate, which has ended by the time of a tap.
    button.Get<Button>()->tap.Add([this, entry] { OnTapObject(*entry); });
}

void TitleTopContainer::CreateDetail(const Entry& entry, std::string_view grid) {
    Object& button = MakeButton("DetailBase", grid, entry->name);
    SetShown(button, "Play", entry->type == TYPE::TITLE_MOVIE);
    FadeInPicture(*button.Child("Texture"), entry->ImgUrl(), button.Child("Loading"));
    // The tap action depends on the entry's file, because that is what a tap opens.
    SetTapAction(button, !entry->file.empty(), [this, entry] { OnTapObject(*entry); });
}

void TitleTopContainer::OnTapObject(const MTitleLayoutDto& entry) {
    switch (entry.type) {
        case TYPE::TITLE_WEBVIEW:
        case TYPE::TITLE_CREDIT:
            WebPages::Open(entry.File());
            break;
        case TYPE::TITLE_MOVIE:
            // An entry whose address comes out empty plays nothing.
            if (const std::string url = MasterDao::SetPathUrl(entry.File()); !url.empty())
                Titles::PlayMovie(url, std::to_string(titleId_), SceneName::TitleScene);
            break;
        case TYPE::PROLOGUE:
            StartPrologue(entry.File());
            break;
        case TYPE::TITLE_DETAIL:
            ShowPictures(entry);
            break;
    }
}

// Opens all detail pictures of the title in one popup, beginning with the tapped one. With the
// entries detail A, movie, detail B, a tap on B gives the pictures A and B and place 1, as the
// movie isn't counted.
void TitleTopContainer::ShowPictures(const MTitleLayoutDto& first) const {
    std::vector<std::string> urls;
    std::size_t place = 0;
    for (const Entry& entry : titlePageDtoList_) {
        if (entry->type != TYPE::TITLE_DETAIL) continue;
        // Compares addresses, so first must be an object from titlePageDtoList_ and not a copy. If
        // none is the same, the popup begins with the first picture.
        if (entry.get() == &first) place = urls.size();
        urls.push_back(MasterDao::SetPathUrl(entry->File()));
    }
    CommonPopupManager::ShowPopup<ImgPopup>("Prefabs/Popup/ImgPopup")->SetTextures(urls, place);
}

void TitleTopContainer::StartPrologue(const std::string& file) {
    // For a prologue, the file field holds the story's id as text, so "123" begins story 123. An
    // id of 0 begins nothing.
    const int story = Json::To<int>(Json::Value(file));
    if (story == 0) return;
    StoryFlow::Begin({.gstoryId = story, .route = EventLogConfig::ROUTE_TITLE_TOP_CONTAINER});
}

// Reads the reader's place at the time of the tap, not when the button was made. OnCreate offers
// this button only for a title that has been begun.
void TitleTopContainer::OnTapContinue() {
    StoryFlow::Begin({.gstoryId = User().GetTitleContinueGstory(titleId_),
                      .scenarioId = User().GetTitleContinueScenario(titleId_),
                      .storyType = User().GetTitleContinueStoryTypeId(titleId_),
                      .chapterStoryType = User().GetTitleContinueChapterStoryTypeId(titleId_),
                      .route = EventLogConfig::ROUTE_TITLE_TOP_CONTAINER});
}

void TitleTopContainer::ShowFavorite() {
    // Only 1 counts as a favourite. Any other value shows the empty star.
    favoriteButton->Child("Icon")->Get<Sprite>()->SetPictureName(favorite_ == 1 ? "icon_star_on"
                                                                                : "icon_star_off");
}

void TitleTopContainer::OnTapFavoriteButton() {
    // isDone_ is true while a change is under way. exchange sets it and returns the old value, so
    // further taps are ignored until FavoriteTask clears it.
    if (!std::exchange(isDone_, true)) CommonSceneManager::StartOnScene(FavoriteTask());
}

// Changes the favourite on the server. The first tap on a title's star also opens a help page, even if the
// tap removes a star that was set on another device.
Task<> TitleTopContainer::FavoriteTask() {
    using namespace Tacet::TcPermanentData;
    const bool isTold = HasKeyAndNullOrEmptyCheck(PrefsDataKey::PUSH_NOTICE_INFO_FLAG);
    if (!isTold) {
        WebPages::Open(CairnConfig::WEBVIEW_PUSH_NOTICE_INFO);
        // Stored before the wait for the server, so the help page counts as shown whatever the
        // answer is.
        SetData(PrefsDataKey::PUSH_NOTICE_INFO_FLAG, "1");
    }
    // Sends the current state and takes over the state that comes back. The star therefore changes
    // only after the answer, not at the tap.
    favorite_ = co_await FavoriteUpdateDao::Using(CairnConfig::API_TITLE_FAVORITE, titleId_, favorite_);
    ShowFavorite();
    isDone_ = false;
}

// The button is registered as "star", which differs from the member's name, so renaming the member
// doesn't affect that name.
static const auto type = ComponentType<TitleTopContainer>("TitleTopContainer")
                             .Field("star", &TitleTopContainer::favoriteButton)
                             .Method("OnTapFavoriteButton", &TitleTopContainer::OnTapFavoriteButton);
