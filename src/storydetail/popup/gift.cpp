// The button to give the story to a friend.
#include "interfaces/bonuses.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/texts.h"

void StoryDetailPopup::ShowGiftButton() {
    const auto& gift = Detail().giftInfo;
    Object& button = Section("GiftButton");
    // Without gift details the button is hidden. With details but a displayFlag other than 1, it
    // is shown but disabled.
    button.SetShown(gift.has_value());
    SetText(button, "Label", Message::Gift);
    if (gift) button.Get<Button>()->SetEnabled(gift->displayFlag == 1);
}

void StoryDetailPopup::OnTapGiftButton() { Start(OfferGift()); }

Task<> StoryDetailPopup::OfferGift() {
    // If the tutorial mark asks for it, the help page comes first and the question waits until
    // that page is done. Saving the mark is started but not awaited, so the page opens without
    // waiting for the server.
    if (User().GetDtoTutorialDisplay(GiftButton, 0)) {
        Start(TutorialUpdateDao::Using(GiftButton, true, 0));
        co_await WebPages::OpenAndWait(CairnConfig::WEBVIEW_GIFT_HELP_URL);
    }
    const GStoryInfoDto& info = *Detail().gstoryInfo;
    const std::string question = fmt::format(Message::GiftRemind, info.gstoryName);
    const bool isSure = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No);
    if (!isSure) co_return;
    // Reads Detail() again rather than using `info`, which was bound before the question and could
    // refer to details that a reload has replaced since.
    Gifts::OpenGiftPopup({Detail().gstoryInfo->exchangeItemId, Detail().gstoryInfo->titleName,
                          Detail().gstoryInfo->gstoryName});
}
