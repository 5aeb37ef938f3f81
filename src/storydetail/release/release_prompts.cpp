#include "storydetail/release/release_prompts.h"

#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/message_text.h"
#include "shop/shop.h"
#include "state/user/user_dao.h"
#include "storydetail/rules/time_release.h"
#include "storydetail/texts.h"

namespace {

struct Answer {
    bool isClosed = false, isYes = false;
};

std::string RestTime(const TimeReleaseStoryInfoDto& info) {
    if (info.IsAtFixedHour()) return fmt::format(Message::TimeRelease_RestTime, info.Hour() + "時");
    if (info.limit_type != ChapterPlayLimitInfoDto::LIMIT_TYPE_AFTER_TIME) return {};
    return fmt::format(Message::TimeRelease_RestTime, info.release_time + "後");
}

void Fill(const Object& popup, const TimeReleaseStoryInfoDto& info) {
    const int balance = User().TotalPoint(), rest = std::max(0, balance - info.exchange_point);
    SetMessage(popup, fmt::format(Message::TimeRelease_Confirm, info.exchange_point, info.chapter_name));
    SetText(popup, "SwoonpickMessageLabel", Message::TimeRelease_NotReread);
    SetText(popup, "TimeReleaseMessageLabel", RestTime(info));
    SetText(popup, "OwnPoint", fmt::format(Message::ExchangePointText, balance));
    SetText(popup, "DiffPoint", fmt::format(Message::ExchangePointText, rest));
}

}  // namespace

Task<bool> ReleasePrompts::AskToPay(TimeReleaseStoryInfoDto info) {
    const auto answer = std::make_shared<Answer>();
    const auto closed = [answer] { answer->isClosed = true; };
    const Ref<Object> popup = CommonPopupManager::ShowPopup(CairnConfig::POPUP_EXCHANGE_LARGE, closed);
    if (!popup) co_return false;
    Fill(*popup, info);
    const auto close = [answer, popup](bool isYes) {
        answer->isYes = isYes;
        if (popup) CommonPopupManager::Close(*popup);
    };
    popup->Child("ExchangeButton")->Get<Button>()->tap.Set([close] { close(true); });
    popup->Child("CloseButton")->Get<Button>()->tap.Set([close] { close(false); });
    while (!answer->isClosed) co_await NextFrame{};
    co_return answer->isYes;
}

Task<bool> ReleasePrompts::TellOfShortage(TimeReleaseStoryInfoDto info) {
    const std::string text =
        fmt::format(Message::TimeRelease_LackPt, info.exchange_point, User().TotalPoint());
    const bool isToShop = co_await CommonPopupManager::Ask(text, Message::Shop, Message::Close);
    if (isToShop) co_await Shop::Visit(Shop::TAB::POINT);
    co_return isToShop;
}

Task<> ReleasePrompts::TellOfError(std::string button) {
    co_await CommonPopupManager::Tell(Message::ApiErrorUnknown, {button, CommonPopupManager::ClosePopup});
}

Task<> ReleasePrompts::CountDown(Ref<Label> label, std::chrono::seconds left,
                                 std::function<std::string(std::string)> text) {
    for (; left.count() >= 0 && label; --left) {
        label->SetText(text(TimeRelease::Clock(left)));
        co_await Seconds{1};
    }
}
