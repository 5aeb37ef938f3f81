// The order of the cards, and what they count up.
#include "bonuses/login/present_card.h"
#include "doors/bonuses.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/header/balance_before.h"
#include "shell/popups/closing.h"
#include "shell/popups/prefab_paths.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kPause = 0.5f;  // seconds

// What the cards have counted up to so far: each goes on from where the one before stopped.
ReaderState<Currency> counted;

// As long as it lives, the header shows what has been counted up.
class CountedInHeader {
public:
    CountedInHeader() { Tell(); }
    CountedInHeader(const CountedInHeader&) = delete;
    CountedInHeader& operator=(const CountedInHeader&) = delete;
    ~CountedInHeader() { balanceBefore->reset(); }

    static void Tell() { *balanceBefore = BalanceBefore{counted->points, counted->hearts}; }
};

Currency Balance() { return {User().TotalPoint(), User().Heart()}; }

void Add(Currency& to, int points, int hearts) {
    to.points += points;
    to.hearts += hearts;
}

template <class Series>
void AddSeries(Currency& to, const std::vector<Series>& list) {
    for (const Series& series : list)
        for (const auto& item : series.items)
            if (item.getNumber == series.bonusInfo.getLoginCount) Add(to, item.addPoint, item.addHeart);
}

// All that today brings by cards, whether the reader looks at them or not.
Currency TodaysGain() {
    const HomeDao& home = HomeData();
    Currency gain;
    AddSeries(gain, home.beginnerLoginBonusList);
    AddSeries(gain, home.comeBackBonusList);
    for (const LoginBonusDto& bonus : home.loginBonusList)
        Add(gain, bonus.getLoginBonusInfo.addPoint, bonus.getLoginBonusInfo.addHeart);
    if (!home.loginBonusList.empty()) return gain;
    for (const ContinueLoginBonusDto& bonus : home.continueLoginBonusList) {
        const auto day = static_cast<std::size_t>(bonus.loginCount - 1);
        if (day < bonus.items.size()) Add(gain, bonus.items[day].addPoint, bonus.items[day].addHeart);
    }
    return gain;
}

// The server tells the balances before the presents. Those that the reader has now mostly hold them already;
// where they don't, they are added here, once, and no card changes a balance.
void TakePresents() {
    const auto before = std::exchange(EditHomeData().beforeStatusDto, std::nullopt);
    const Currency gain = TodaysGain(), has = Balance();
    // Presents that an earlier reply has told of are in the balance already.
    counted = Currency{std::max(0, has.points - gain.points), std::max(0, has.hearts - gain.hearts)};
    const bool isGiven = gain.points > 0 || gain.hearts > 0;  // else the reader has spent what is missing
    if (!before || !isGiven) return;
    counted = Currency{before->prevFreePoint + before->prevChargePoint,
                       before->prevFreeHeart + before->prevChargeHeart};
    EditUser().freePoint = std::max(User().freePoint, before->prevFreePoint + gain.points);
    EditUser().freeHeart = std::max(User().freeHeart, before->prevFreeHeart + gain.hearts);
}

// Until the card is closed.
template <class Record>
Task<> ShowCard(const char* path, Record record) {
    const Closing closing;
    const Object* card = CommonPopupManager::ShowPopup(path, closing.Note());
    const Currency gain = card->Get<PresentCard<Record>>()->SetData(record, counted);
    Add(counted, gain.points, gain.hearts);
    const Currency had = Balance();
    co_await closing.Wait();
    const Currency has = Balance();  // the prize wheel behind the card may have brought more
    Add(counted, has.points - had.points, has.hearts - had.hearts);
    CountedInHeader::Tell();
}

Task<> PlayEffect(const char* path) {
    const Closing ended;
    CommonPopupManager::ShowPopup<OpeningEffect>(path)->onAnimationEnd = ended.Note();
    co_await ended.Wait();
}

void Report(Component& home, std::string popup, std::string params) {
    home.Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::Screen(),
                                          std::move(popup), "", std::move(params)));
}

template <class Record>
Task<> ShowSeriesCard(const char* path, const char* effect, Record record) {
    if (record.bonusInfo.getLoginCount == 1) co_await PlayEffect(effect);
    co_await ShowCard(path, record);
}

template <class Record>
Task<> ShowDaily(Component& home, const char* path, std::vector<Record> records) {
    for (const Record& record : records) {
        co_await ShowCard(path, record);
        Report(home, "LoginBonusPopup", "|status=通常ログボ閉じた|");
    }
}

Task<> ShowSale(std::vector<LoginBonusSalesDto> sales) {
    for (const LoginBonusSalesDto& sale : sales) {
        const Closing closing;
        LoginBonuses::ShowSale(sale, closing.Note());
        co_await closing.Wait();
    }
}

}  // namespace

// Each reply tells of them once: a return to the home doesn't show the same again.
Task<> Presents::ShowSeries(Component& home) {
    TakePresents();
    const CountedInHeader header;
    const auto beginner = std::exchange(EditHomeData().beginnerLoginBonusList, {});
    for (const BeginnerLoginBonusDto& bonus : beginner) {
        co_await ShowSeriesCard(CairnConfig::POPUP_BEGINNER_LOGIN_BONUS,
                                CairnConfig::POPUP_BEGINNER_LOGIN_EFFECT, bonus);
        Report(home, "BeginnerLoginBonusPopup", "|status=初心者ログボ閉じた|");
    }
    const auto comeBack = std::exchange(EditHomeData().comeBackBonusList, {});
    for (const ComeBackBonusDto& bonus : comeBack)
        co_await ShowSeriesCard(CairnConfig::POPUP_COMEBACK_BONUS, CairnConfig::POPUP_COMEBACK_EFFECT, bonus);
}

Task<> Presents::ShowToday(Component& home, bool isRenewed) {
    if (!isRenewed) EditHomeData().continueLoginBonusList.clear();
    if (HomeData().loginBonusList.empty() && HomeData().continueLoginBonusList.empty()) co_return;
    const CountedInHeader header;
    CommonPopupManager::ExpectPopup(kPause);
    co_await Seconds{kPause};  // a reader who leaves meanwhile is shown them next time
    auto daily = std::exchange(EditHomeData().loginBonusList, {});
    auto others = std::exchange(EditHomeData().continueLoginBonusList, {});
    if (!daily.empty())
        co_await ShowDaily(home, CairnConfig::POPUP_LOGIN_BONUS, std::move(daily));
    else
        co_await ShowDaily(home, CairnConfig::POPUP_CONTINUE_LOGIN_BONUS, std::move(others));
}

void Presents::ShowSales(Component& home) {
    home.Start(ShowSale(std::exchange(EditHomeData().loginBonusSalesList, {})));
}
