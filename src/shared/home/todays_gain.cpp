/*
 * Adds up the points and hearts of today's login bonuses. The card that fills up day by day counts
 * only if there is no daily card.
 */
#include "shared/home/home_dao.h"

namespace {

template <class Series>
void AddSeries(CurrencyAmount& to, const std::vector<Series>& list) {
    for (const Series& series : list)
        for (const auto& item : series.items)
            if (item.getNumber == series.bonusInfo.getLoginCount) to += {item.addPoint, item.addHeart};
}

}  // namespace

CurrencyAmount HomeDao::TodaysGain() const {
    CurrencyAmount gain;
    AddSeries(gain, beginnerLoginBonusList);
    AddSeries(gain, comeBackBonusList);
    for (const LoginBonusDto& bonus : loginBonusList)
        gain += {bonus.getLoginBonusInfo.addPoint, bonus.getLoginBonusInfo.addHeart};
    if (!loginBonusList.empty()) return gain;
    for (const ContinueLoginBonusDto& bonus : continueLoginBonusList) {
        // Cells count from 1, so a loginCount of 3 picks items[2]. A 0 becomes a huge unsigned
        // number, which the check of the size rejects.
        const auto day = static_cast<std::size_t>(bonus.loginCount - 1);
        if (day < bonus.items.size()) gain += {bonus.items[day].addPoint, bonus.items[day].addHeart};
    }
    return gain;
}
