/*
 * Shows a character's items on tabs, collects the reader's choices and saves them in one call. A
 * load fills `closet_`; Rebuild then clears the choices and opens a tab, whose cells are created
 * when it is first shown. Taps on owned items go to `choice_`, which ShowPicks reads back to draw
 * the frames, while items for sale lead to a purchase and a new popup. Saving sends what `choice_`
 * holds and loads the room again.
 */
#include "myroom/closet/my_room_closet_popup.h"

#include "core/storage/session_data.h"
#include "interfaces/myroom.h"
#include "myroom/data/my_room_setting_dao.h"
#include "myroom/last_row.h"
#include "myroom/texts.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/close_signal.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/tab_look.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"

using Room::TAB;
using namespace SessionDataKey;

namespace {

constexpr float kFade = 0.2f;  // seconds in which the items of another tab appear
constexpr TAB kTabs[] = {TAB::DRESS_TAB, TAB::COMMENT_PACK_TAB, TAB::BACKGROUND_TAB,
                         TAB::BACKGROUNDMUSIC_TAB};

// The tab's number is also the name of its button and of its page in the popup.
std::string NameOf(TAB tab) { return std::to_string(static_cast<int>(tab)); }

}  // namespace

void Room::ShowCloset(int charaId, TAB tab) {
    CommonPopupManager::ShowPopup<MyRoomClosetPopup>("Prefabs/Popup/MyRoom/MyRoomClosetPopup")
        ->ShowClosetPopup(charaId, tab);
}

void MyRoomClosetPopup::ShowClosetPopup(int charaId, TAB tab) {
    closetCharaId_ = charaId;
    // DEFAULT asks for the remembered tab, or for the dresses if none is stored.
    if (tab == TAB::DEFAULT) tab = SessionData::Get<TAB>(MYROOM_CLOSET_SELECT_TAB, TAB::DRESS_TAB);
    Start(StartTask(tab));
}

Task<> MyRoomClosetPopup::StartTask(TAB tab) {
    // Noted before the wait, so that OnUpdate can still see a change that happens during the call.
    points_ = User().TotalPoint();
    auto closet = co_await MyRoomClosetDao::Using(closetCharaId_);
    if (!closet) {
        OnCloseButton();
        co_return;
    }
    closet_ = std::move(*closet);
    SetText(Host(), "Sheet/Point/Label", fmt::format(Message::MyRoomPoints, User().TotalPoint()));
    SetText(Host(), "Sheet/Heart/Label", fmt::format(Message::LoveCharaClosetPopupHeartText, User().Heart()));
    SetShown(Host(), "Sheet", true);
    ShowFilter();
    Rebuild(tab);
}

// Loads the closet again if the reader's points have changed, as after the purchase of a bundle.
void MyRoomClosetPopup::OnUpdate() {
    // No tab is open until the first load has ended, so a change of points can't start a second
    // load beside it.
    const bool isOpen = nowSelectTab_ != TAB::DEFAULT;
    if (isOpen && points_ != User().TotalPoint() && ShownAlpha(Host()) > 0) Start(StartTask(nowSelectTab_));
}

Object& MyRoomClosetPopup::Page(TAB tab) const { return *Host().Child("Sheet/ScrollPanel/" + NameOf(tab)); }

void MyRoomClosetPopup::ChangeTab(TAB tab) {
    if (tab == nowSelectTab_) return;
    const bool isFirst = nowSelectTab_ == TAB::DEFAULT;
    nowSelectTab_ = tab;
    SessionData::Set(MYROOM_CLOSET_SELECT_TAB, tab);
    for (const TAB each : kTabs) {
        SetTabActive(*Host().Child("Sheet/TabPanel/" + NameOf(each)), each == tab);
        Page(each).SetShown(each == tab);
    }
    CreateClosetTabContainer(tab);
    const auto& shelf = closet_.ContentsOf(tab);
    // The counts come from the server's reply, so the filter doesn't change them.
    SetText(Host(), "Sheet/ItemCounter", fmt::format("{}/{}", shelf.releaseCount, shelf.allCount));

    Object& bar = *Host().Child("Sheet/TabPanel/TabBar");
    const float x = Host().Child("Sheet/TabPanel/" + NameOf(tab))->Position().x;
    // When the first tab opens, the bar jumps to it with a duration of 0; later it slides.
    TweenPosition::Begin(bar, {x, bar.Position().y, 0},
                         {.duration = isFirst ? 0 : kFade, .curve = Curve::EaseOut});
    TweenAlpha::Begin(*Host().Child("Sheet/ScrollPanel"), 0, 1, {.duration = kFade});
    Host().First<ScrollView>()->ContentChanged();
    Host().First<ScrollView>()->ResetPosition();
}

void MyRoomClosetPopup::ShowFilter() const {
    const Object& buttons = *Host().Child("Sheet/FilterButtonPanel");
    SetTabActive(*buttons.Child("AllButton"), nowFilterButton_ == FILTER::ALL);
    SetTabActive(*buttons.Child("OwnButton"), nowFilterButton_ == FILTER::OWN);
}

// Shows all items, or only the reader's. Also resets all choices, because a chosen item that is hidden would
// still be sent.
void MyRoomClosetPopup::OnFilterTabContents(FILTER filter) {
    // A tap on the current filter must not rebuild the pages, because that would drop the reader's
    // choices.
    if (filter == nowFilterButton_) return;
    nowFilterButton_ = filter;
    ShowFilter();
    Rebuild(nowSelectTab_);
}

void MyRoomClosetPopup::Rebuild(TAB tab) {
    choice_ = {};
    for (const TAB each : kTabs) Page(each).DestroyChildren();
    // Without this, ChangeTab would return at once when the same tab is opened again, and its
    // emptied page would stay empty.
    nowSelectTab_ = TAB::DEFAULT;
    ChangeTab(tab);
}

void MyRoomClosetPopup::CreateClosetTabContainer(TAB tab) {
    Object& page = Page(tab);
    // A filled page is kept together with its choices, so that the reader can move between tabs
    // without losing them. Calling StartTab again would reset the picks to the items in use.
    if (page.ChildCount() > 0) return;
    const auto& items = closet_.ContentsOf(tab).items;
    choice_.StartTab(tab, items);
    for (std::size_t i = 0; i < items.size(); ++i)
        if (nowFilterButton_ == FILTER::ALL || items[i].releaseFlag == 1) CreateClosetItem(i);
    auto* grid = page.Get<Grid>();
    // The child count is taken before the placeholders are added, so it is the number of item
    // cells.
    FillLastRow(*grid, *Host().Child("Sheet/ScrollPanel/DummySprite")->Get<Template>(), page.ChildCount());
    grid->Reposition();
    ShowPicks();
}

// The cell's name is the item's index among all items, including those that a filter hides.
void MyRoomClosetPopup::CreateClosetItem(std::size_t index) {
    const ClosetItemDto& item = closet_.ContentsOf(nowSelectTab_).items[index];
    Object& cell = *Host().Child("Sheet/ScrollPanel/ItemBase")->Get<Template>()->Make(&Page(nowSelectTab_));
    // Item 7 gets the name "00007", which ShowPicks reads back as 7 to find the item.
    cell.SetName(fmt::format("{:05}", index));
    ClosetCell::Fill(cell, item, nowSelectTab_, MyRoom().bgm);
    const bool isOwned = item.releaseFlag == 1, isForSale = item.exchangeFlag == 1;
    SetShown(cell, "NoLabel", !isOwned);
    SetText(cell, "NoLabel/Price/Label",
            isForSale ? fmt::format(Message::MyRoomPoints, item.point) : Message::ShopPriceNo);
    if (!isForSale) cell.Child("NoLabel/Price")->Get<Widget>()->SetColor(*Color::Parse("808080"));
    Event<>& tap = cell.Get<Button>()->tap;
    // The handlers hold a copy of the item, because a new load replaces the contents of `closet_`.
    if (isOwned)
        tap.Add(this, [this, item] { OnSelectItem(item); });
    else if (isForSale)
        tap.Add(this, [this, item] { OpenExchangePopup(item); });
}

void MyRoomClosetPopup::OnSelectItem(const ClosetItemDto& item) {
    choice_.Tap(nowSelectTab_, item);
    ShowPicks();
}

void MyRoomClosetPopup::ShowPicks() {
    const auto& items = closet_.ContentsOf(nowSelectTab_).items;
    for (const Object* cell : Page(nowSelectTab_).Children()) {
        const auto index = ParseNumber<int>(cell->Name());
        // Only a name that is a number leads to an item, so other children of the page are passed
        // over.
        if (!index) continue;
        const ClosetItemDto& item = items[static_cast<std::size_t>(*index)];
        const bool isPicked = choice_.IsPicked(nowSelectTab_, item);
        SetShown(*cell, "Frame", isPicked);
        SetShown(*cell, "NewBand", item.newFlag == 1 && !isPicked);
    }
}

// Opens the closet again when the purchase popup has closed, because the reader may have a new item.
void MyRoomClosetPopup::OpenExchangePopup(const ClosetItemDto& item) {
    // The tab is captured and passed on, because OnCloseButton sets the remembered tab back to the
    // dresses. The popup is held as a Ref, since it may be gone by then.
    const auto reopen = [popup = Ref<MyRoomClosetPopup>(this), chara = closetCharaId_, tab = nowSelectTab_] {
        if (popup) popup->OnCloseButton();
        Room::ShowCloset(chara, tab);
    };
    Room::ShowExchangeOffer(item, nowSelectTab_, reopen);
}

Task<> MyRoomClosetPopup::ConfirmAndSave() {
    const std::string changes = choice_.ChangedItemNames();
    // The changes decide here, not the picks: choices that end up matching what the room uses
    // cause no call.
    if (changes.empty()) {
        co_await CommonPopupManager::Tell(Message::MyRoomClosetPopupNoChangeItem);
        co_return;
    }
    const Choice<bool> isSure;
    CommonPopupManager::ShowSmallPopupMessage(fmt::format(Message::MyRoomClosetPopupChangeItem, changes),
                                              isSure.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
                                              {Message::Yes, isSure.AnswerAction(true)}, true);
    if (!co_await isSure.Wait()) co_return;
    Json::Object fields = choice_.FieldsForServer();
    // `choice_` doesn't know whose closet this is, so the character is added here.
    fields["chara_id"] = closetCharaId_;
    const bool isSet = co_await MyRoomSettingDao::Using(std::move(fields));
    // After a failed call the popup stays open with its choices, so the reader can try again.
    if (!isSet) co_return;
    SessionData::Set(MYROOM_CLOSET_SELECT_TAB, TAB::DRESS_TAB);
    co_await CommonSceneManager::LoadScene(SceneName::MyRoomScene);
}

void MyRoomClosetPopup::OnCloseButton() {
    // The tab is forgotten here and after a successful save, so it is remembered only if the popup
    // goes away in another manner.
    SessionData::Set(MYROOM_CLOSET_SELECT_TAB, TAB::DRESS_TAB);
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<MyRoomClosetPopup>("MyRoomClosetPopup")
                             .Method("OnTab", &MyRoomClosetPopup::OnTab)
                             .Method("OnAllButton", &MyRoomClosetPopup::OnAllButton)
                             .Method("OnOwnButton", &MyRoomClosetPopup::OnOwnButton)
                             .Method("onComfirmPopup", &MyRoomClosetPopup::onComfirmPopup)
                             .Method("OnCloseButton", &MyRoomClosetPopup::OnCloseButton);
