// A popup that offers an item for the room, for points or as part of a bundle. Room::ShowExchangeOffer opens
// it.

#include "interfaces/myroom.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "myroom/scene/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kBesideBundle = -104;  // x of the exchange button next to the bundle's button, in units

// The entries stand in the order of Room::TAB, since the tab's number is used as the index without
// a range check. A new tab needs its own entry here. `name` goes into the question to the reader,
// and `picture` is the path, below the panel, of the frame that holds the item's picture.
struct Kind {
    const char *name, *picture;
};
// Indexed by Room::TAB.
constexpr Kind kKinds[] = {{"", ""},
                           {Message::ClosetPopupDressTab, "IconBase/ClosetBackgroundIcon"},
                           {Message::ClosetPopupCommentPackTab, "IconBase/ClosetBackgroundIcon"},
                           {Message::ClosetPopupBackGroundTab, "IconBase/ClosetFrameIcon"},
                           {Message::ClosetPopupBackGroundMusicTab, "IconBase/ClosetFrameIcon"}};

// The popup is filled once, when it opens, and keeps just the two IDs and the callback, because
// the button handlers run later, when the item passed in may be gone.
class MyRoomExchangePopup : public Component {
public:
    void ShowMyRoomClosetExchangePopup(const ClosetItemDto& item, Room::TAB tab,
                                       std::function<void()> closed) {
        exchangeItemId_ = item.exchangeGetItemId;
        bundleId_ = item.bundleId;
        closed_ = std::move(closed);
        const Kind& kind = kKinds[static_cast<std::size_t>(tab)];
        const Object& panel = *Host().Child("Panel");
        SetText(panel, "ItemBase/ItemLabel", item.name);
        SetText(panel, "ItemBase/ConfirmLabel",
                fmt::format(Message::MyRoomExchangePopupComfirmMessage, item.point, kind.name));
        SetText(panel, "ItemBase/PointLabel",
                fmt::format(Message::MyRoomExchangePopupPointLabel, User().TotalPoint()));
        SetShown(panel, "ExchangeBundleButton", bundleId_ != 0);
        if (bundleId_ != 0) {
            // An item without a bundle has the ID 0 and leaves the exchange button where the
            // layout puts it. Otherwise only x changes, and y stays that of the layout.
            Object& exchange = *panel.Child("ExchangeButton");
            exchange.SetPosition(kBesideBundle, exchange.Position().y);
        }
        // DEFAULT has an empty path in `kKinds`, so there is no frame to look up. The texts and
        // buttons are complete by now.
        if (tab == Room::TAB::DEFAULT) return;
        const Object& place = *panel.Child(kind.picture);
        SetShown(panel, kind.picture, true);
        FadeInPicture(*place.Child("Texture"), item.ImageFilePath(), place.Child("Loading"));
    }

    // `closed_` goes on to the purchase popup, so closing this offer doesn't call it yet.
    void OnExchangeClosetButton() {
        CommonPopupManager::Close(Host());
        StoryDetail::ShowExchange({.id = exchangeItemId_}, closed_);
    }

    // Only the bundle's ID is passed on here; `closed_` isn't handed over on this path.
    void OnBundlePopupButton() {
        CommonPopupManager::Close(Host());
        Shop::ShowBundle(bundleId_);
    }

private:
    int exchangeItemId_ = 0, bundleId_ = 0;
    std::function<void()> closed_;  // called when the purchase popup has closed
};

const auto type = ComponentType<MyRoomExchangePopup>("MyRoomExchangePopup")
                      .Method("OnExchangeClosetButton", &MyRoomExchangePopup::OnExchangeClosetButton)
                      .Method("OnBundlePopupButton", &MyRoomExchangePopup::OnBundlePopupButton);

}  // namespace

// The popup is filled in the same call that creates it, so the IDs are set before a button can be
// tapped.
void Room::ShowExchangeOffer(const ClosetItemDto& item, TAB tab, std::function<void()> closed) {
    CommonPopupManager::ShowPopup<MyRoomExchangePopup>("Prefabs/Popup/MyRoom/MyRoomExchangePopup")
        ->ShowMyRoomClosetExchangePopup(item, tab, std::move(closed));
}
