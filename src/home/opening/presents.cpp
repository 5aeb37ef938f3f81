/*
 * Shows cards with presents and keeps the reader's balances in step with them. ShowCard is the
 * base for series and daily presents: it opens a card, takes the gain that the card returns, and
 * waits until it is closed. ShowSeriesCard adds the gain to the balance of the moment, while
 * ShowDaily counts up from the balances before the presents. Lists that ShowToday takes are gone
 * from the home's data; series and sales stay there.
 */
#include "home/opening/presents.h"

#include "home/opening/cards.h"
#include "home/opening/popups.h"
#include "home/screen/data/home_dao.h"
#include "shell/calls/event_log.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kPause = 0.5f;  // seconds

// A reader who comes back to the home may see a present again: it counts once. By card, series and day.
RunState<std::set<std::tuple<std::string, int, int>>> counted;

Currency Balance() { return {User().TotalPoint(), User().Heart()}; }

// Until the card is closed; then what was on it. Nothing where the app doesn't have the card.
template <class Record>
Task<std::optional<Currency>> ShowCard(const char* path, Record record, Currency before) {
    const Closing closing;
    auto* card = OpenCard<PresentCard<Record>>(path, closing.Note());
    if (!card) co_return std::nullopt;
    // Taken before the wait, as the card may be gone once it has closed.
    const Currency gain = card->SetData(record, before);
    co_await closing.Wait();
    co_return gain;
}

Task<> PlayEffect(const char* path) {
    const Closing ended;
    auto* effect = OpenCard<OpeningEffect>(path);
    if (!effect) co_return;
    // The wait is for the animation's end, not for a tap, so the popup has to be closed here.
    effect->onAnimationEnd = ended.Note();
    co_await ended.Wait();
    CommonPopupManager::ClosePopup();
}

void Report(Component& home, std::string popup, std::string params) {
    home.Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::Screen(),
                                          std::move(popup), "", std::move(params)));
}

template <class Record>
Task<bool> ShowSeriesCard(const char* path, const char* effect, Record record) {
    const auto& series = record.bonusInfo;
    if (series.getLoginCount == 1) co_await PlayEffect(effect);
    const auto gain = co_await ShowCard(path, record, Balance());
    // The set refuses a second entry: if day 3 of series 7 is shown twice, only the first time
    // adds to the balance. A card that didn't open isn't entered.
    if (gain && counted->emplace(path, series.seriesId, series.getLoginCount).second) {
        EditUser().freePoint += gain->points;
        EditUser().freeHeart += gain->hearts;
    }
    co_return gain.has_value();
}

// The server tells the balances before the presents; without them the reader's present ones are right
// already.
template <class Record>
Task<> ShowDaily(Component& home, const char* path, std::vector<Record> records) {
    // Taken out, so that a later call doesn't set the balances back to these.
    auto before = std::exchange(EditHomeData().beforeStatusDto, std::nullopt);
    for (const Record& record : records) {
        Currency start = Balance();
        if (before)
            start = {before->prevFreePoint + before->prevChargePoint,
                     before->prevFreeHeart + before->prevChargeHeart};
        const auto gain = co_await ShowCard(path, record, start);
        // The next records would need the same card, so the rest is dropped too.
        if (!gain) co_return;
        // With 100 free and 50 charged points and gains of 10 and 20, the cards start at 150 and
        // 160, and the free points become 110 and then 130.
        if (before) {
            before->prevFreePoint += gain->points;
            before->prevFreeHeart += gain->hearts;
            EditUser().freePoint = before->prevFreePoint;
            EditUser().freeHeart = before->prevFreeHeart;
        }
        Report(home, "LoginBonusPopup", "|status=通常ログボ閉じた|");
    }
}

Task<> ShowSale(Component& home, std::vector<LoginBonusSalesDto> sales) {
    for (const LoginBonusSalesDto& sale : sales) {
        const Closing closing;
        auto* card = OpenCard<PresentSaleCard>(CairnConfig::POPUP_LOGIN_BONUS_SET, closing.Note());
        if (!card) co_return;
        card->ShowPopup(sale);
        co_await closing.Wait();
    }
}

}  // namespace

Task<> Presents::ShowSeries(Component& home) {
    const auto beginner = HomeData().beginnerLoginBonusList;  // others may come meanwhile
    for (const BeginnerLoginBonusDto& bonus : beginner) {
        const bool wasShown = co_await ShowSeriesCard(CairnConfig::POPUP_BEGINNER_LOGIN_BONUS,
                                                      CairnConfig::POPUP_BEGINNER_LOGIN_EFFECT, bonus);
        if (wasShown) Report(home, "BeginnerLoginBonusPopup", "|status=初心者ログボ閉じた|");
    }
    const auto comeBack = HomeData().comeBackBonusList;
    for (const ComeBackBonusDto& bonus : comeBack)
        co_await ShowSeriesCard(CairnConfig::POPUP_COMEBACK_BONUS, CairnConfig::POPUP_COMEBACK_EFFECT, bonus);
}

// Each reply tells of them once: who comes back to the home isn't shown the same again.
Task<> Presents::ShowToday(Component& home, bool isRenewed) {
    // Both lists are emptied even if nothing is shown or only the daily one is.
    auto daily = std::exchange(EditHomeData().loginBonusList, {});
    auto others = std::exchange(EditHomeData().continueLoginBonusList, {});
    if (daily.empty() && (others.empty() || !isRenewed)) co_return;
    co_await Seconds{kPause};
    if (!daily.empty())
        co_await ShowDaily(home, CairnConfig::POPUP_LOGIN_BONUS, std::move(daily));
    else
        co_await ShowDaily(home, CairnConfig::POPUP_CONTINUE_LOGIN_BONUS, std::move(others));
}

// The coroutine gets its own copy of the list, and the caller doesn't wait for the cards.
void Presents::ShowSales(Component& home) { home.Start(ShowSale(home, HomeData().loginBonusSalesList)); }
