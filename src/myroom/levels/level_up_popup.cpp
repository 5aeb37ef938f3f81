/*
 * Tells the reader about the character's level and waits until they close the popup. Show opens
 * the layout, and OnCreate fills it from MyRoom() and the master data. There are three forms: the
 * greeting at the first visit, a new level with the items it unlocks, and a level announced late,
 * with a picture instead of the items.
 */
#include "myroom/levels/level_up_popup.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "myroom/scene/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/flow.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/my_room_dao.h"

namespace {
constexpr float kItemsTop = 12, kRow = 32;  // units; the layout has space for one row
}

// Ends only after the popup has closed. Affection::AnnounceLevel stores the level after that, so a
// reader who leaves earlier is told again.
Task<> MyRoomLevelUpPopup::Show() {
    const CloseSignal closing;
    CommonPopupManager::ShowPopup("Prefabs/Popup/MyRoom/MyRoomLevelUpPopup", closing.AsCallback());
    co_await closing.Wait();
}

void MyRoomLevelUpPopup::OnCreate() {
    const bool isFirst = Tacet::TcPermanentData::GetData(PrefsDataKey::MYROOM_FIRST_FLAG) == "1";
    // Deleted as soon as it is read, so the greeting for the first visit appears only once, even
    // if the character isn't found below.
    if (isFirst) Tacet::TcPermanentData::Delete(PrefsDataKey::MYROOM_FIRST_FLAG);
    SetShown(Host(), "Panel/LevelUpFirst", isFirst);
    if (!isFirst) Get<Animator>()->Play("MyRoomLevelUpEffect");
    const auto character = MasterDao::MCharaDao()->GetDto(MyRoom().charaId);
    // For an unknown character the texts stay as they are in the layout.
    if (!character) return;
    SetText(Host(), "Panel/LevelUpInfo/LevelLabel", fmt::format(Message::MyRoomBoldLabel, MyRoom().level));
    isFirst ? ShowLevelAtFirstVisit(character->name) : ShowLevel(character->name);
}

void MyRoomLevelUpPopup::ShowLevelAtFirstVisit(const std::string& character) {
    SetText(Host(), "Panel/LevelUpInfo/CharaLabel",
            fmt::format(Message::MyRoomLevelUpFirstCharaLabel, character));
    SetText(Host(), "Panel/LevelUpInfo/Label", Message::MyRoomLevelUpFirstLabel);
    // The items and the picture take turns: in each form one is shown and the other hidden.
    SetShown(Host(), "Panel/Item", false);
    SetShown(Host(), "Panel/FirstTexture", true);
}

void MyRoomLevelUpPopup::ShowLevel(const std::string& character) {
    SetText(Host(), "Panel/LevelUpInfo/CharaLabel", fmt::format(Message::MyRoomLevelUpCharaLabel, character));
    SetText(Host(), "Panel/LevelUpInfo/Label", Message::MyRoomLevelUpLabel);
    // On a later visit, the items that the level has unlocked are no longer known.
    const bool isAtOnce = MyRoom().noticeFlag == 1;
    SetShown(Host(), "Panel/Item", isAtOnce);
    SetShown(Host(), "Panel/FirstTexture", !isAtOnce);
    if (isAtOnce) ShowItems();
}

// Fills the grid and makes the popup taller if the names need more than one row. An empty list
// changes the label and adds no cells.
void MyRoomLevelUpPopup::ShowItems() {
    const std::vector<std::string>& names = MyRoom().releaseCategoryList;
    const Object& item = *Host().Child("Panel/Item");
    SetText(item, "GetLabel",
            names.empty() ? Message::MyRoomLevelUpNoItemLabel : Message::MyRoomLevelUpItemLabel);
    Object& grid = *item.Child("ItemGrid");
    for (const std::string& name : names)
        item.Child("ItemBase")->Get<Template>()->Make(&grid)->Get<LabelButton>()->SetText(name);
    // The cells must be in their places before their bounds are measured.
    grid.Get<Flow>()->Reposition();
    const auto rows = ContentBounds(grid, grid);
    if (!rows) return;
    // Centres the rows: if their middle lies at x = 30, the grid moves to -30.
    grid.SetPosition(-rows->Center().x, kItemsTop);
    Object& panel = *Host().Child("Panel");
    // Rows 72 units high need 40 more; a single row of 32 needs none.
    const float more = rows->height - kRow;
    GrowSheet(panel, item.Position().y, more);
    // The whole popup grows by the same amount as the panel inside it, so both steps must use the
    // same `more`.
    GrowSheet(Host(), 0, more, &panel);
}

static const auto type = ComponentType<MyRoomLevelUpPopup>("MyRoomLevelUpPopup");
