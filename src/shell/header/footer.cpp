// The footer's buttons, which open the sections of the app.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/resident/feature_hooks.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"

namespace {

using TAB = HomeTabs::TAB;

// The sprite is only the start of a picture's name; FillFooterButtons adds "_unselected" or
// "_selected" to it.
struct Section {
    const char *sprite, *caption;
};
struct FooterButton {
    const char* name;
    Section old, renewed;
};
// FillFooterButtons and SetSelectedFooterButton look up the footer's children by these names, so a
// renamed button has to change here, there and in the layout.
constexpr FooterButton kButtons[] = {
    {"Button1", {"footer_btn_viproom", Message::FOOTER_VIP}, {"footer_rank", Message::FOOTER_RANKING}},
    {"Button2",
     {"footer_btn_challenge", Message::FOOTER_CHALLENGE},
     {"footer_search", Message::FOOTER_SEARCH}},
    {"HomeButton", {"footer_btn_home", Message::FOOTER_HOME}, {"footer_home", Message::FOOTER_HOME}},
    {"BookshelfButton",
     {"footer_btn_bookshelf", Message::FOOTER_BOOKSHELF},
     {"footer_bookshelf", Message::FOOTER_BOOKSHELF}},
    {"MypageButton", {"footer_btn_menu", Message::FOOTER_MENU}, {"footer_menu", Message::FOOTER_MENU}},
};

// The Disabled state carries the look of the current section, because SetSelectedFooterButton
// disables that section's button.
void SetSprites(Button& button, const std::string& usual, const std::string& off) {
    for (const ButtonState state : {ButtonState::Normal, ButtonState::Hover, ButtonState::Pressed})
        button.SetSprite(state, usual);
    button.SetSprite(ButtonState::Disabled, off);
}

}  // namespace

HeaderFooterPanel::HeaderFooterPanel() : hasNewHome_(MasterDao::IsNewHomeNext()) {}

// If no scene name is stored yet, the default makes this true.
bool HeaderFooterPanel::IsOnHome() {
    return SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene) == SceneName::HomeScene;
}

void HeaderFooterPanel::FillFooterButtons() {
    for (const FooterButton& button : kButtons) {
        const Section& section = hasNewHome_ ? button.renewed : button.old;
        const Object& object = *GetFooter()->Child(button.name);
        const std::string sprite = section.sprite;
        // With the new home screen, Button1 gets "footer_rank_unselected" for its three usable
        // states and "footer_rank_selected" for Disabled.
        SetSprites(*object.Get<Button>(), sprite + "_unselected", sprite + "_selected");
        object.Child("Label")->Get<Label>()->SetText(section.caption);
    }
}

void HeaderFooterPanel::SetSelectedFooterButton(SelectedFooterButtonType buttonType, bool isHomeActive) {
    using enum SelectedFooterButtonType;
    // This has to come first: it gives every button the sprites from the table, and the end of
    // this method then replaces those of the new home's button.
    FillFooterButtons();
    const auto mark = [this](const char* name, bool isSelected) {
        Object& button = *GetFooter()->Child(name);
        button.Child("Selected")->SetShown(isSelected);
        return button.Get<Button>();
    };
    const auto select = [&](const char* name, bool isSelected) {
        // Disabling the current section's button stops taps on it and also brings up its
        // "_selected" sprite.
        mark(name, isSelected)->SetEnabled(!isSelected);
    };
    select("Button1", buttonType == (hasNewHome_ ? RANKING : MYROOM));
    select("Button2", buttonType == (hasNewHome_ ? SEARCH : CHALLENGE));
    select("BookshelfButton", buttonType == BOOKSHELF);
    select("MypageButton", buttonType == MYPAGE);
    // On the older home screen isHomeActive has no effect, and the home button is disabled like
    // the others.
    if (!hasNewHome_) return select("HomeButton", buttonType == HOME);
    // The home button stays enabled, because it also leads back from the home's other tabs.
    const bool isHome = isHomeActive && buttonType == HOME;
    const std::string sprite = isHome ? "footer_home_selected" : "footer_home_unselected";
    // As this button isn't disabled when selected, its usual states have to show the selected
    // picture themselves.
    SetSprites(*mark("HomeButton", isHome), sprite, sprite);
}

void HeaderFooterPanel::GoToSection(SceneName scene) {
    // If an offer opens, the scene doesn't change, and the reader has to tap again to get there.
    if (!featureHooks->TryOfferBonusChance()) CommonSceneManager::Go(scene);
}

void HeaderFooterPanel::GoToTab(TAB tab) {
    // Stored before the choice below, because loading the home hands over only the scene, not the
    // tab.
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, static_cast<int>(tab));
    auto* home = IsOnHome() ? Object::FindFirst<HomeTabs>() : nullptr;
    home ? home->SelectTab(tab) : CommonSceneManager::Go(SceneName::HomeScene);
}

void HeaderFooterPanel::OnButton1() {
    // The reader's room is opened directly, so unlike the bookshelf and the reader's page it never
    // triggers the bonus offer.
    hasNewHome_ ? GoToTab(TAB::RANKING) : CommonSceneManager::Go(SceneName::MyRoomScene);
}
void HeaderFooterPanel::OnButton2() { hasNewHome_ ? GoToTab(TAB::SEARCH) : OnChallengeButton(); }
void HeaderFooterPanel::OnBookshelfButton() { GoToSection(SceneName::BookshelfScene); }
void HeaderFooterPanel::OnMypageButton() { GoToSection(SceneName::MyPageScene); }

void HeaderFooterPanel::OnHomeButton() {
    if (!hasNewHome_) return GoToSection(SceneName::HomeScene);
    // From the VIP tab, and from tabs after the feature tab, the home is loaded again.
    const TAB tab = HomeTabs::nowSelectTab;
    // The comparison relies on the order of the enum: DEFAULT, FREE, NEW and FEATURE switch in
    // place, while RANKING and later tabs fall through to a load.
    if (IsOnHome() && tab != TAB::VIP && tab <= TAB::FEATURE) return GoToTab(TAB::FEATURE);
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, static_cast<int>(TAB::FEATURE));
    // FEATURE gets here only from outside the home, for example from the bookshelf after leaving
    // the home on its main tab. Only that way can the offer appear.
    tab == TAB::FEATURE ? GoToSection(SceneName::HomeScene) : CommonSceneManager::Go(SceneName::HomeScene);
}

void HeaderFooterPanel::OnChallengeButton() {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_CHALLENGE);
    // Elsewhere the popup opens, but the badge flag and the stored start date stay as they are.
    if (!IsOnHome()) return;
    // If the start date can't be parsed, the date stored earlier is kept, but the badge flag is
    // still cleared.
    if (const auto start = Dates::Parse(homeNotices->ChallengeStartDate))
        Tacet::TcPermanentData::SetData(PrefsDataKey::CHALLENGE_START_DATE, Dates::Text(*start));
    SessionData::Set(SessionDataKey::FOOTER_CHALLENGE_BADGE_FLAG, false);
}
