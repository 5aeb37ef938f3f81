/*
 * Shows one offer at a time in a popup and lets the caller wait for its end. Open turns on the
 * panel that belongs to the type, hands it to the caller's function and then suspends until the
 * popup is closed. The close button runs the stored close action if there is one, and otherwise
 * closes the popup through the manager.
 */
#include "storyflow/panels/story_clear_popup.h"

#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/widgets/fill.h"

namespace {

// The names stand in the order of the enum, which starts at 1: REVIEW is 4 and gives index 3,
// "ReviewPopup". A new type needs its name at the same place.
const char* NameOf(StoryClearPopup::CLEAR_POPUP_TYPE type) {
    constexpr std::array kNames{"NextStoryPopup",
                                "GStoryPopup",
                                "ReccomendPopup",
                                "ReviewPopup",
                                "GstoryReccomendPopup",
                                "NextStoryFreePopup",
                                "FreeGstoryRecommendPopup",
                                "NextStoryPurchasePopup",
                                "NextChapterPlayPopup",
                                "AllChoicePanel",
                                "WebStoryPopup"};
    return kNames[static_cast<std::size_t>(type) - 1];
}

}  // namespace

void StoryClearPopup::OnCreate() {
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                     "StoryClearPopup", "", ""));
}

Task<> StoryClearPopup::Open(CLEAR_POPUP_TYPE type, std::function<void(Offer offer)> fill) {
    // Must live until the wait below ends, since the popup's callback reports to it.
    const CloseSignal closing;
    const Object* popup =
        CommonPopupManager::ShowPopup("Prefabs/Popup/StoryClearPopup", closing.AsCallback());
    Object& panel = *popup->Child(NameOf(type));
    panel.SetShown(true);
    fill({panel, *popup->Get<StoryClearPopup>()});
    co_await closing.Wait();
    co_await Until([] { return *PopupPanel::popupCount == 0; });  // waits for popups opened over this one
}

void StoryClearPopup::Offer::SetButton(std::string_view name, const std::string& caption,
                                       std::function<void()> tap) const {
    const Object& button = *panel.Child(name);
    SetText(button, "Label", caption);
    button.Get<Button>()->tap.Set(std::move(tap));
}

void StoryClearPopup::OnTapCloseutton() {
    // The popup stays open here unless the action closes it.
    if (closeAction_) return closeAction_();
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<StoryClearPopup>("StoryClearPopup")
                             .Method("OnTapCloseutton", &StoryClearPopup::OnTapCloseutton);
