/*
 * Fills in the notice in one of two forms, and remembers which one, because its single button acts
 * on it later. For a members-only item the button leads to the shop's subscriptions; for a locked
 * character it leads to the list of characters, and the notice waits there for the unlocking.
 */
#include "gacha/detail/gacha_item_detail_notice_popup.h"

#include "gacha/texts.h"
#include "interfaces/myroom.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

void GachaItemDetailNoticePopup::Open(NOTICE_TYPE type, int charaId) {
    const Object& popup =
        *CommonPopupManager::ShowPopup("Prefabs/Popup/GachaEvent/GachaItemDetailNoticePopup");
    const bool isForMembers = type == NOTICE_TYPE_NOMEMBER;
    auto* notice = popup.Get<GachaItemDetailNoticePopup>();
    notice->isForMembers_ = isForMembers;
    notice->charaId_ = charaId;
    // The members' form doesn't use the name, so its caller can pass 0 as the ID. In the other
    // form, an unknown character leaves the name empty.
    const auto chara = MasterDao::MCharaDao()->GetDto(charaId);
    SetText(popup, "Header",
            isForMembers ? Message::GachaItemDetailNoticeNoMemberHeader
                         : fmt::format(Message::GachaItemDetailNoticeHeader, chara ? chara->name : ""));
    SetText(
        popup, "Message",
        isForMembers ? Message::GachaItemDetailNoticeNoMemberMessage : Message::GachaItemDetailNoticeMessage);
    SetText(popup, "OpenButton/Label",
            isForMembers ? Message::GachaItemDetailNoticePlan : Message::MyRoomCharaListPopupHeaderLabel);
}

void GachaItemDetailNoticePopup::OnOpenButton() { Start(isForMembers_ ? VisitShop() : VisitCharaList()); }

Task<> GachaItemDetailNoticePopup::VisitShop() {
    co_await Shop::OpenAndWait(Shop::TAB::SUBSCRIBE);
    // Checked only after the shop has closed. A reader who hasn't become a member stays on the
    // notice.
    if (User().IsMember()) co_await CommonSceneManager::LoadScene(SceneName::GachaEventItemListScene);
}

// Closes the notice once the reader has unlocked the character, because it is no longer true.
Task<> GachaItemDetailNoticePopup::VisitCharaList() {
    Room::ShowCharaList();
    // The condition holds its own copy of the ID, so it doesn't depend on this component.
    co_await Until([id = charaId_] { return Room::IsUnlocked(id); });
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<GachaItemDetailNoticePopup>("GachaItemDetailNoticePopup")
                             .Method("OnOpenButton", &GachaItemDetailNoticePopup::OnOpenButton);
