/*
 * Builds a button for each unread notice type in the home data and handles taps on it. A tap sends
 * the type to the server, and only when the type is gone from the unread list is its button
 * hidden, the count renewed and the matching page, shop tab or popup opened. The home data must be
 * loaded before the buttons are created, since the types and the picture's address come from
 * there.
 */
#include "home/screen/controls/notification_container.h"

#include "core/net/web_page_paths.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/texts.h"
#include "interfaces/home.h"
#include "interfaces/shop.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shared/home/home_dao.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {

// The buttons' depths are below this one, and the label that counts the notices is above it.
constexpr int kTopDepth = 10;

// Only the first value is tied to HomeDao; the others count up from it, so their order matters.
enum Notice { NEWS = HomeDao::ATION_TYPE_NEWS, HEARTS, SHOP, BONUSES };

void ShowNews() {
    WebPages::Open(CairnConfig::WEBVIEW_NEWS_TOPICS_URL);
    // The date, taken from the home data's time stamp, and the flag are stored before the bars and
    // tab badges are refreshed below.
    Tacet::TcPermanentData::SetData(PrefsDataKey::NEW_DISPLAY_NEWS,
                                    Dates::Text(Dates::FromClock(HomeData().nowTimeStamp)));
    Tacet::TcPermanentData::SetData(PrefsDataKey::FOOTER_INFO_NEWS_POPUP_FLAG, "0");
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) {
        bars->CheckNewstopicsDate();
        bars->SetInfoBadge();
    }
    Home::UpdateTabBadges();
}

}  // namespace

void NotificationContainer::CreateButtons() {
    if (const auto& types = HomeData().actionTypeList)
        for (const int type : *types) CreateButton(type);
    ShowNoticeCount();
}

void NotificationContainer::CreateButton(int actionType) {
    Object& button = *Layout::Load("Prefabs/Scene/Home/IconButton")->Instantiate(popupButtons.Get());
    // ActionNotification finds the button by this name.
    button.SetName(std::to_string(actionType));
    auto* icon = button.Child("Icon")->Get<Texture>();
    // A lower type gets a higher depth: type 2 gets 8, type 3 gets 7.
    for (Widget* widget : {button.Get<Widget>(), static_cast<Widget*>(icon)})
        widget->SetDepth(kTopDepth - actionType);
    button.Get<Button>()->tap.Add([this, actionType] { Start(OpenSend(actionType)); });
    HomeIconButtons::SetFallbackPicture(button, "bird-letter");
    button.GetOrAdd<LazyLoadTexture>()->SetUrl(HomeData().NotificationButtonImage(),
                                               [button = Ref<Object>(&button), icon](PictureRef picture) {
                                                   icon->SetPicture(std::move(picture));
                                                   button->Get<TweenAlpha>()->PlayForward();
                                               });
}

// Tapped buttons stay as hidden children, so being shown is checked too.
bool NotificationContainer::HasNotices() const {
    return std::ranges::any_of(popupButtons->Children(),
                               [](const Object* each) { return each->IsShown() && each->Get<Button>(); });
}

void NotificationContainer::ShowNoticeCount() const {
    const auto& types = HomeData().actionTypeList;
    const std::size_t count = types ? types->size() : 0;
    SetShown(*popupButtons, "Label", count > 1);
    // Counts the notices besides one: three unread types show "2". The check also keeps the
    // unsigned subtraction from wrapping at 0.
    if (count > 1) SetText(*popupButtons, "Label/Count", std::to_string(count - 1));
    Get<HomeIconButtons>()->RepositionIconGroup();
}

Task<> NotificationContainer::OpenSend(int actionType) {
    co_await HomeDao::OpenNotification(actionType);
    const auto& unread = HomeData().actionTypeList;
    // A type that is still listed means the request didn't take effect; the button then stays and
    // can be tapped again. A null list counts as read.
    if (!unread || !unread->contains(actionType)) ActionNotification(actionType);
}

void NotificationContainer::ActionNotification(int actionType) const {
    popupButtons->Child(std::to_string(actionType))->SetShown(false);
    ShowNoticeCount();
    switch (actionType) {
        case NEWS:
            return ShowNews();
        case HEARTS:
            CommonPopupManager::ShowSmallPopupMessage(Message::HeartNotice);
            return;
        case SHOP:
            return Shop::Open(Shop::TAB::POINT);
        case BONUSES:
            CommonPopupManager::ShowSmallPopupMessage(Message::BonusNotice);
            return;
        default:
            // An unknown type only loses its button.
            return;
    }
}

static const auto type = ComponentType<NotificationContainer>("NotificationContainer")
                             .Field("buttons", &NotificationContainer::popupButtons);
