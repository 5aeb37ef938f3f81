/*
 * Shows the characters as a grid of cells, lets the reader choose an unlocked one to move in, and
 * offers keys for locked ones. Opening the popup starts a load, which copies `roomCharas` into
 * `list_`, drops entries without master data and then builds the grid. A new sort order only
 * builds the grid again from `list_`. The choice is kept twice, as a cell and as an ID: the cell
 * gives the name for the confirmation, and the ID goes to the server.
 */
#include "myroom/characters/my_room_chara_list_popup.h"

#include "interfaces/myroom.h"
#include "myroom/characters/chara_order.h"
#include "myroom/data/my_room_setting_dao.h"
#include "myroom/keys/my_room_chara_release_popup.h"
#include "myroom/last_row.h"
#include "myroom/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/growing_list.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

namespace {

constexpr int kWarningSize = 16;  // font size

const std::vector<std::string> kOrders = {  // in the order of SORT
    Message::MyRoomCharaListDefaultSortLabel, Message::MyRoomCharaListLevelDescSortLabel,
    Message::MyRoomCharaListLevelAscSortLabel, Message::MyRoomCharaListLevelFavoriteSortLabel};

void Tint(const Object& cell, std::string_view path, bool isOn, const char* on, const char* off) {
    cell.Child(path)->Get<Widget>()->SetColor(*Color::Parse(isOn ? on : off));
}

}  // namespace

void Room::ShowCharaList() {
    CommonPopupManager::ShowPopup<MyRoomCharaListPopup>("Prefabs/Popup/MyRoom/MyRoomCharaListPopup")
        ->ShowMyRoomCharaListPopup();
}

// Answers from the list that was loaded last; an ID that isn't in it counts as locked.
bool Room::IsUnlocked(int charaId) {
    return std::ranges::any_of(roomCharas->charaList, [charaId](const MyRoomCharaDto& chara) {
        return chara.charaId == charaId && chara.releaseFlag == 1;
    });
}

void MyRoomCharaListPopup::ShowMyRoomCharaListPopup() {
    auto* order = Host().First<PullDown>();
    order->SetItems(kOrders);
    // Must be set before the load ends, because CreateCharaList takes the sort order from the
    // selected label.
    order->Select(kOrders.front());
    Start(Load());
}

Task<> MyRoomCharaListPopup::Load() {
    const bool isKnown = co_await MyRoomCharaListDao::Using();
    if (!isKnown) {
        CommonPopupManager::Close(Host());
        co_return;
    }
    // A copy, so that filtering and sorting leave the shared list alone.
    list_ = roomCharas->charaList;
    charas_ = MasterDao::MCharaDao();
    titles_ = MasterDao::MTitleDao();
    // CreateCell uses the name and the title without checking that they exist, so entries that
    // lack either must go first.
    std::erase_if(list_, [this](const MyRoomCharaDto& chara) {  // no longer in the catalogue
        return !charas_->GetDto(chara.charaId) || !titles_->GetDto(chara.titleId);
    });
    SetText(Host(), "Sheet/Keys/Number", std::to_string(roomCharas->myroomKeyCount));
    CreateCharaList();
    SetShown(Host(), "Sheet", true);
}

void MyRoomCharaListPopup::CreateCharaList() {
    // The label's position is the value of SORT: the third label has position 2, which is
    // LEVEL_ASC_SORT. A text that isn't found gives 4, which sorts in the default order.
    const auto order = std::ranges::find(kOrders, Host().First<PullDown>()->SelectedText());
    SortCharacters(list_, static_cast<SORT>(order - kOrders.begin()));
    auto* grid = Host().First<Grid>();
    grid->Host().DestroyChildren();
    const auto now = std::ranges::find(list_, 1, &MyRoomCharaDto::activeFlag);
    // Chooses the resident, or else the first character in the new order. 0 means that the list is
    // empty, and turns the button off. This runs on each rebuild, so a new sort order replaces the
    // reader's earlier choice.
    onTapCharaId_ = list_.empty() ? 0 : now == list_.end() ? list_.front().charaId : now->charaId;
    Host().Child("Sheet/CharaChangeButton")->Get<Button>()->SetEnabled(onTapCharaId_ != 0);
    Host().First<ScrollView>()->ResetPosition();
    auto* rows = grid->GetOrAdd<GrowingList>();
    rows->Fill(
        list_.size(), [this](std::size_t i) { CreateCell(list_[i]); },
        [this, grid, rows] {
            const auto& empty = *Host().Child("Sheet/ScrollPanel/DummySprite")->Get<Template>();
            // Placeholders go in only when the list is complete; otherwise later characters would
            // come after them.
            if (rows->IsComplete()) FillLastRow(*grid, empty, list_.size());
            grid->Reposition();
        });
}

void MyRoomCharaListPopup::CreateCell(const MyRoomCharaDto& chara) {
    const auto known = charas_->GetDto(chara.charaId);
    const auto title = titles_->GetDto(chara.titleId);
    Object& cell =
        *Host().Child("Sheet/ScrollPanel/CharaBase")->Get<Template>()->Make(&Host().First<Grid>()->Host());
    SetText(cell, "CharaLabel", known->name);
    ShowJacket(*cell.Child("Picture"), chara.ImageFilePath(), title->ImgUrl(), title->bgColor1);
    SetShown(cell, "PlayIcon", chara.compelMessageFlag == 1);
    const bool isOpen = chara.releaseFlag == 1;
    SetShown(cell, "NoLabel", !isOpen);
    SetShown(cell, "LevelLabel", isOpen && chara.level >= 1);
    SetShown(cell, "FavoriteButton", isOpen && chara.level >= 1);
    isOpen ? ShowAffection(cell, chara) : ShowPrice(cell, chara);
    // Unlocked characters can be chosen, and locked ones whose key is for sale open the offer;
    // other cells get no handler. The handlers hold copies of the data, because `chara` refers
    // into `list_`, which is sorted in place.
    Event<>& tap = cell.Get<Button>()->tap;
    if (isOpen)
        tap.Add(this, [this, &cell, id = chara.charaId] { OnTapChara(cell, id); });
    else if (chara.exchangeFlag == 1)
        tap.Add(this, [this, chara, name = known->name] { OnTapExchangeChara(chara, name); });
    // Frames the character chosen in CreateCharaList as soon as the cell exists, which also sets
    // `onTapObject_` for the submit button.
    if (chara.charaId == onTapCharaId_) OnTapChara(cell, chara.charaId);
}

void MyRoomCharaListPopup::ShowAffection(const Object& cell, const MyRoomCharaDto& chara) {
    const bool isFavorite = chara.favoriteFlag == 1;
    SetText(cell, "LevelLabel/Level", fmt::format(Message::MyRoomCharaListPopupLevelLabel, chara.level));
    Tint(cell, "FavoriteButton", isFavorite, CairnConfig::FAVORITE_BUTTON_ON,
         CairnConfig::FAVORITE_BUTTON_OFF);
    Tint(cell, "FavoriteButton/Flame", isFavorite, CairnConfig::FAVORITE_BUTTON_LINE_ON,
         CairnConfig::FAVORITE_BUTTON_LINE_OFF);
}

void MyRoomCharaListPopup::ShowPrice(const Object& cell, const MyRoomCharaDto& chara) {
    const bool isForSale = chara.exchangeFlag == 1;
    // A key for sale at 500 points shows "1" and "500"; otherwise "-" and the text for no price
    // appear on grey.
    SetText(cell, "NoLabel/Price/KeyNum", isForSale ? "1" : "-");
    SetText(cell, "NoLabel/Price/Label", isForSale ? std::to_string(chara.point) : Message::ShopPriceNo);
    Tint(cell, "NoLabel/Price", isForSale, CairnConfig::BUTTON_COLOR_PINK, "#808080");
    SetText(
        cell, "NoLabel/ScoreLabel",
        chara.totalScore == 0 ? "" : fmt::format(Message::MyRoomCharaListPopupScoreLabel, chara.totalScore));
}

void MyRoomCharaListPopup::OnTapChara(Object& cell, int charaId) {
    // The old frame goes first, so that a second tap on the same cell leaves its frame on.
    if (onTapObject_) SetShown(*onTapObject_, "Frame", false);
    SetShown(cell, "Frame", true);
    onTapObject_ = &cell;
    onTapCharaId_ = charaId;
}

// Opens the offer to unlock the character. If the character's room has no stories yet, warns the reader
// first.
void MyRoomCharaListPopup::OnTapExchangeChara(const MyRoomCharaDto& chara, const std::string& name) {
    // The popup may be gone when this runs, so it is held as a Ref. Opening a new popup loads the
    // list again, and with it the lock states and the number of keys.
    const auto reload = [popup = Ref<MyRoomCharaListPopup>(this)] {
        if (popup) CommonPopupManager::Close(popup->Host());
        Room::ShowCharaList();
    };
    const auto open = [chara, name, reload] { MyRoomCharaReleasePopup::Open(chara, name, reload); };
    if (chara.isStoryFlag != 0) return open();
    MessagePopup::Format button(Message::Yes, [open] {
        CommonPopupManager::ClosePopup();
        open();
    });
    CommonPopupManager::ShowSmallPopupMessage(fmt::format(Message::MyRoomCharaStoryAddLaterAttention, name),
                                              {}, kWarningSize, std::move(button));
}

void MyRoomCharaListPopup::OnTapSubmitCharaButton() {
    // The name comes from the label of the chosen cell. Without a chosen cell, nothing happens.
    if (onTapObject_) Start(MoveIn(onTapObject_->Child("CharaLabel")->Get<Label>()->Text()));
}

// Loads the room again even if the call fails, so that it shows what the server has stored.
Task<> MyRoomCharaListPopup::MoveIn(std::string name) {
    const bool isSure = co_await CommonPopupManager::Ask(
        fmt::format(Message::MyRoomCharaListPopupComfirmMessage, name),
        Message::MyRoomCharaListPopupSubmitButton, Message::MyRoomCharaListPopupCancelButton);
    if (!isSure) co_return;
    co_await MyRoomSettingDao::Using({{"chara_id", onTapCharaId_}});
    co_await CommonSceneManager::LoadScene(SceneName::MyRoomScene);
}

static const auto type = ComponentType<MyRoomCharaListPopup>("MyRoomCharaListPopup")
                             .Method("OnChangePullDown", &MyRoomCharaListPopup::OnChangePullDown)
                             .Method("OnTapSubmitCharaButton", &MyRoomCharaListPopup::OnTapSubmitCharaButton);
