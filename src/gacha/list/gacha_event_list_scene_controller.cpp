/*
 * Shows the gacha events of one tab at a time as a table of cells, narrowed by chosen titles and,
 * for past events, by release state. OnCreate restores the tab, and StartTask fills the screen
 * before the scene starts. ChangeTab fetches a list and keeps it in lists_; Filter then rebuilds
 * the cells from that stored list without another call. The shared state is filter_: its tab
 * selects the list, the kind of cell and the shape of the filter menu, so it has to be replaced
 * before any of these are redrawn.
 */
#include "gacha/list/gacha_event_list_scene_controller.h"

#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "gacha/event/gacha_badges.h"
#include "gacha/music/gacha_music.h"
#include "gacha/texts.h"
#include "interfaces/account.h"
#include "interfaces/gacha.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/calls/event_log.h"
#include "shell/popups/grow_sheet.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/filters/checkbox_condition_base.h"
#include "shell/widgets/filters/label_button_list.h"
#include "shell/widgets/filters/title_conditions.h"
#include "shell/widgets/tab_look.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"

namespace {
// Layout units: height of the filter's checkboxes, and y position below them.
constexpr float kBoxes = 59, kBelowBoxes = -91;
constexpr float kForm = 125, kFoot = 24;  // layout units: space above and below the events
}  // namespace

void GachaEventListSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::GachaEventListSceneName, SelectedFooterButtonType::MYROOM);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "GachaEventListScene"));
    // ShowEventDetail stores this tab. It is deleted once read, so it applies to a single return
    // to this screen. A value other than BACK_NUMBER opens the ACTIVE tab.
    const int tab = SessionData::Get<int>(SessionDataKey::GACHA_EVENT_LIST_SCENE_DISPLAY_TAB);
    SessionData::Delete(SessionDataKey::GACHA_EVENT_LIST_SCENE_DISPLAY_TAB);
    filter_ = GachaEventFilter::LastUsedIn(tab == static_cast<int>(TAB::BACK_NUMBER) ? TAB::BACK_NUMBER
                                                                                     : TAB::ACTIVE);
}

Task<> GachaEventListSceneController::StartTask() {
    // isLoaded_ is still empty here, so ChangeTab passes its early return even though filter_.tab
    // already equals the tab asked for.
    co_await ChangeTab(filter_.tab);
    // Comes after ChangeTab, because the cells ask GachaBadges about free plays while they are
    // being filled.
    GachaBadges::ClearFreePlayBadge();
    Start(GachaMusic::Play(MyRoom().bgm));
    co_await CommonSceneManager::StartScene();
    co_await ShowTutorial();
}

Task<> GachaEventListSceneController::ShowTutorial() {
    const auto tutorial = TutorialType::MyRoomGachaFirstTime;
    // Ends here unless the first visit's tutorial is still due. The update below is sent only once
    // the introduction has ended.
    if (!User().GetDtoTutorialDisplay(static_cast<int>(tutorial), 0)) co_return;
    co_await Account::ShowIntroduction(Account::Introduction::RoomEvents);
    co_await TutorialUpdateDao::Using(tutorial, true, 0);
}

Task<> GachaEventListSceneController::ChangeTab(TAB tab) {
    // Tapping the open tab does nothing once its list is loaded. After a failed call isLoaded_
    // stays false, so tapping the same tab tries again.
    if (isLoaded_[tab] && tab == filter_.tab) co_return;
    if (!isLoaded_[tab]) {
        auto list = co_await GachaEventListDao::Using(tab);
        isLoaded_[tab] = list.has_value();
        if (list) lists_[tab] = std::move(*list);
    }
    // Replaced only after the call has returned: while it runs, the filter's callbacks still work
    // on the list that is on screen.
    filter_ = GachaEventFilter::LastUsedIn(tab);
    SetTabActive(*form->Child("Active"), tab == TAB::ACTIVE);
    SetTabActive(*form->Child("BackNumber"), tab == TAB::BACK_NUMBER);
    ShowConditions(false);
    SetConditionMenu();
    Filter();
}

void GachaEventListSceneController::OnTapConditionButton() {
    ShowConditions(!form->Child("Conditions")->IsShown());
}

void GachaEventListSceneController::ShowConditions(bool shown) {
    Object& conditions = *form->Child("Conditions");
    conditions.SetShown(shown);
    form->Child("ConditionButton/Arrow")->SetRotation({0, 0, shown ? 90 : -90});
    // The open filter pushes the events down by its own height. If it is 200 high, the upper
    // margin is 125 + 200 = 325; when closed it is 125.
    const float height = shown ? conditions.Get<Widget>()->Size().y : 0;
    events->Host().Nearest<ScrollView>()->MoveWithMargins({kForm + height, kFoot});
}

void GachaEventListSceneController::SetConditionMenu() {
    const Object& panel = *form->Child("Conditions");
    Object& place = *panel.Child("Checkboxes");
    // This runs at each change of tab, so the checkboxes of the previous run have to go first. The
    // ACTIVE tab gets none.
    place.DestroyChildren();
    const bool isPast = filter_.tab == TAB::BACK_NUMBER;
    if (isPast) {
        auto& boxes = *Layout::Load(CairnConfig::PREFAB_CHECKBOX_CONDITION)
                           ->Instantiate(&place)
                           ->Get<CheckboxConditionBase>();
        // The reported index is cast straight to RELEASE_TYPE, so reordering the loop below or the
        // enum would change what a box selects. Unchecking a box sets None.
        boxes.toggled.Add(this, [this](int index, bool isChosen) {
            filter_.releaseType = isChosen ? static_cast<RELEASE_TYPE>(index) : RELEASE_TYPE::None;
            Filter();
        });
        std::vector<bool> checks;
        std::vector<std::string> names;
        // Both vectors follow this order, so a check and a name at the same place belong together.
        // At most one check is true, as releaseType holds a single value.
        for (const RELEASE_TYPE type : {RELEASE_TYPE::解放済み, RELEASE_TYPE::未解放, RELEASE_TYPE::終了}) {
            checks.push_back(filter_.releaseType == type);
            names.emplace_back(EnumName(type));
        }
        boxes.CreateCheckbox(CheckboxConditionBase::CONDITION_TYPE::release, CheckboxConditionBase::three,
                             Message::FilterReadStatus, checks, names);
    }
    std::vector<std::pair<int, bool>> titles;
    const auto& offered = lists_[filter_.tab].titleIdList;
    // With titles 3 and 5 on offer and 5 and 9 chosen, the result is 3 unchecked, 5 checked, then
    // 9 checked from the loop below.
    for (const int id : offered) titles.emplace_back(id, std::ranges::count(filter_.titleIds, id) > 0);
    for (const int id : filter_.titleIds)  // a chosen title can be deselected even if it has no events now
        if (std::ranges::count(offered, id) == 0) titles.emplace_back(id, true);
    // Past events can be filtered by release state even if no title is on offer, so a list with
    // events is enough to enable the button there.
    const bool hasConditions = !titles.empty() || (isPast && !lists_[filter_.tab].events.empty());
    form->Child("ConditionButton")->Get<Button>()->SetEnabled(hasConditions);
    panel.First<LabelButtonList>()->toggled.Set([this](int id, bool isChosen) {
        filter_.ChooseTitle(id, isChosen);
        Filter();
    });
    ShowTitleConditions(panel, titles);
    // Without checkboxes the titles move up by 59, from -91 to -32, and the sheet loses the same
    // 59 units of height.
    panel.Child("Titles")->SetPosition(0, isPast ? kBelowBoxes : kBelowBoxes + kBoxes);
    auto* sheet = panel.Get<Widget>();
    if (!isPast) sheet->SetHeight(sheet->Size().y - kBoxes);
}

void GachaEventListSceneController::Filter() {
    filter_.Save();
    events->Host().DestroyChildren();
    const auto& all = lists_[filter_.tab].events;
    // The template is a sibling of the table's object, not a child, so DestroyChildren above
    // leaves it in place.
    const auto* cell = events->Host().Parent()->Child("EventBase")->Get<Template>();
    for (const GachaEventListDto& event : all)
        if (filter_.Matches(event)) FillCell(*cell->Make(&events->Host()), event);
    events->Reposition();
    // Counts cells, not events, so it covers both an empty list and a filter that matches nothing.
    // Only an empty ACTIVE list gets the message of its own.
    const bool hasNone = events->Host().ChildCount() == 0;
    const bool isQuiet = all.empty() && filter_.tab == TAB::ACTIVE;
    SetTextOrHide(*form, "Empty",
                  !hasNone  ? ""
                  : isQuiet ? Message::GachaEventListEmptyLabel
                            : Message::GachaEventListNotFound);
    // A shorter list could otherwise start scrolled beyond its last cell.
    events->Host().Nearest<ScrollView>()->ResetPosition();
}

void GachaEventListSceneController::FillCell(Object& cell, const GachaEventListDto& event) {
    LoadBannerPicture(*cell.Child("Banner"), event.BannerImagePath());
    SetText(cell, "CaptionLabel", event.detail);
    GrowWithText(cell, *cell.Child("CaptionLabel")->Get<Label>());
    filter_.tab == TAB::ACTIVE ? ShowBadges(cell, event) : ShowRelease(cell, event);
    // Copies the id, because the reference to the event may be gone by the time of the tap.
    cell.Get<Button>()->tap.Add(this, [this, id = event.mGachaId] { ShowEventDetail(id); });
}

void GachaEventListSceneController::ShowBadges(const Object& cell, const GachaEventListDto& event) {
    const auto end = Dates::Parse(event.endDate);
    // An end date that can't be parsed gives an empty text instead of an error.
    SetTextOrHide(cell, "EndDateBg", end ? Dates::Format(Message::GachaEventListEndDate, *end) : "");
    const bool isFree = GachaBadges::HasNewFreePlay(event.mGachaId, event.freeGachaStartDate);
    SetShown(cell, "FreeIcon", isFree);
    // A free play takes precedence: a new event that also has one shows only FreeIcon.
    SetShown(cell, "NewIcon", !isFree && GachaBadges::IsNew(event.mGachaId));
}

void GachaEventListSceneController::ShowRelease(const Object& cell, const GachaEventListDto& event) {
    // The same order of tests chooses the text below, so keep both in step: reopened first, then
    // can be reopened, then ended in grey.
    const Color color = event.IsReopened()  ? CairnConfig::COLOR_NAVY
                        : event.CanReopen() ? CairnConfig::COLOR_PINK
                                            : Color{0.5f, 0.5f, 0.5f, 1};
    cell.Child("ReleaseIcon")->Get<Widget>()->SetColor(color);
    SetTextOrHide(cell, "ReleaseIcon",
                  event.IsReopened()  ? Message::GachaEventListReleased
                  : event.CanReopen() ? fmt::format(Message::GachaEventListReleasePoint, event.releasePoint)
                                      : Message::GachaEventListGachaEnd);
}

void GachaEventListSceneController::ShowEventDetail(int mGachaId) {
    Gacha::OpenEvent(mGachaId);
    // OnCreate reads this when the screen is created again, so the reader comes back to the tab
    // they left.
    SessionData::Set(SessionDataKey::GACHA_EVENT_LIST_SCENE_DISPLAY_TAB, static_cast<int>(filter_.tab));
}

void GachaEventListSceneController::OnBackButton() { CommonSceneManager::Go(SceneName::MyRoomScene); }

static const auto type =
    ComponentType<GachaEventListSceneController>("GachaEventListSceneController")
        .Field("form", &GachaEventListSceneController::form)
        .Field("events", &GachaEventListSceneController::events)
        .Method("OnActiveTab", &GachaEventListSceneController::OnActiveTab)
        .Method("OnBackNumberTab", &GachaEventListSceneController::OnBackNumberTab)
        .Method("OnTapConditionButton", &GachaEventListSceneController::OnTapConditionButton)
        .Method("OnBackButton", &GachaEventListSceneController::OnBackButton);
