/*
 * Shows an icon's price and the reader's points, and leads on to the popup for the purchase.
 * Open() stores the item's ID and the callback, which OnExchangeButton() uses later. The callback
 * runs from there only, so the caller hears nothing if the reader leaves without tapping that
 * button.
 */
#include "review/profile/icon_item_exchange_popup.h"

#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "review/texts.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

void IconItemExchangePopup::Open(const UnAcquiedListDto& icon, ClosedCallback closed) {
    auto* popup = CommonPopupManager::ShowPopup<IconItemExchangePopup>("Prefabs/Popup/IconItemExchangePopup");
    popup->itemId_ = icon.mExchangeGetItemId;
    popup->closed_ = std::move(closed);
    popup->ShowProfileIconExchangePopup(icon);
}

void IconItemExchangePopup::ShowProfileIconExchangePopup(const UnAcquiedListDto& icon) const {
    SetText(Host(), "ItemName", icon.name);
    SetText(Host(), "ConfirmLabel", fmt::format(Message::IconExhangeConfirm, icon.point));
    SetText(Host(), "PointLabel", fmt::format(Message::IconExchangeUserPoint, User().TotalPoint()));
    FadeInPicture(*Host().Child("Texture"), icon.ImageUrl(), Host().Child("Loading"));
}

void IconItemExchangePopup::OnExchangeButton() {
    const Choice<bool> sale;
    StoryDetail::ShowExchange({.id = itemId_, .isBought = sale},
                              [self = Ref<IconItemExchangePopup>(this), back = closed_, sale] {
                                  if (self) CommonPopupManager::Close(self->Host());
                                  if (back) back(sale.Get());
                              });
}

static const auto type = ComponentType<IconItemExchangePopup>("IconItemExchangePopup")
                             .Method("OnExchangeButton", &IconItemExchangePopup::OnExchangeButton);
