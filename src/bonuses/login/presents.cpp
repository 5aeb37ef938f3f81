// Opens the cards for login bonuses one after another.
#include "bonuses/login/present_card.h"
#include "interfaces/bonuses.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/header/hidden_gain.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/prefab_paths.h"

namespace {

constexpr float kPause = 0.5f;  // seconds before the first card opens

// Ends when the reader closes the card. `later` hides the presents of the cards that haven't been opened yet
// from the header's balance.
template <class Record>
Task<> ShowCard(HiddenGain& later, const char* path, Record record) {
    const CloseSignal closing;
    const Object* card = CommonPopupManager::ShowPopup(path, closing.AsCallback());
    later.Reveal(card->Get<PresentCard<Record>>()->SetData(record));
    co_await closing.Wait();
}

Task<> PlayEffect(const char* path) {
    const CloseSignal ended;
    CommonPopupManager::ShowPopup<OpeningEffect>(path)->onAnimationEnd = ended.AsCallback();
    co_await ended.Wait();
}

void Report(Component& home, std::string popup, std::string params) {
    home.Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(),
                                          std::move(popup), "", std::move(params)));
}

template <class Record>
Task<> ShowSeriesCard(HiddenGain& later, const char* path, const char* effect, Record record) {
    if (record.bonusInfo.getLoginCount == 1) co_await PlayEffect(effect);
    co_await ShowCard(later, path, record);
}

template <class Record>
Task<> ShowDaily(Component& home, HiddenGain& later, const char* path, std::vector<Record> records) {
    for (const Record& record : records) {
        co_await ShowCard(later, path, record);
        Report(home, "LoginBonusPopup", "|status=通常ログボ閉じた|");
    }
}

Task<> ShowSale(std::vector<LoginBonusSalesDto> sales) {
    for (const LoginBonusSalesDto& sale : sales) {
        const CloseSignal closing;
        LoginBonuses::ShowPurchasedSet(sale, closing.AsCallback());
        co_await closing.Wait();
    }
}

}  // namespace

// Shows the bonuses. Takes them out of the home screen's data first, so that they aren't shown again when the
// reader returns to the home screen.
Task<> Presents::ShowBonusSeries(Component& home) {
    HiddenGain later(HomeData().TodaysGain());
    const auto beginner = std::exchange(EditHomeData().beginnerLoginBonusList, {});
    for (const BeginnerLoginBonusDto& bonus : beginner) {
        co_await ShowSeriesCard(later, CairnConfig::POPUP_BEGINNER_LOGIN_BONUS,
                                CairnConfig::POPUP_BEGINNER_LOGIN_EFFECT, bonus);
        Report(home, "BeginnerLoginBonusPopup", "|status=初心者ログボ閉じた|");
    }
    const auto comeBack = std::exchange(EditHomeData().comeBackBonusList, {});
    for (const ComeBackBonusDto& bonus : comeBack)
        co_await ShowSeriesCard(later, CairnConfig::POPUP_COMEBACK_BONUS, CairnConfig::POPUP_COMEBACK_EFFECT,
                                bonus);
}

Task<> Presents::ShowTodaysBonus(Component& home, bool isRenewed) {
    if (!isRenewed) EditHomeData().continueLoginBonusList.clear();
    if (HomeData().loginBonusList.empty() && HomeData().continueLoginBonusList.empty()) co_return;
    HiddenGain later(HomeData().TodaysGain());
    CommonPopupManager::ExpectPopup(kPause);
    co_await Seconds{kPause};  // if the reader leaves the home screen now, the cards open next time
    auto daily = std::exchange(EditHomeData().loginBonusList, {});
    auto others = std::exchange(EditHomeData().continueLoginBonusList, {});
    if (!daily.empty())
        co_await ShowDaily(home, later, CairnConfig::POPUP_LOGIN_BONUS, std::move(daily));
    else
        co_await ShowDaily(home, later, CairnConfig::POPUP_CONTINUE_LOGIN_BONUS, std::move(others));
}

void Presents::ShowPurchasedBonuses(Component& home) {
    home.Start(ShowSale(std::exchange(EditHomeData().loginBonusSalesList, {})));
}
