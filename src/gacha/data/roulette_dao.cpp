/*
 * Loads the prize wheel, and plays it. A play goes through Spend like a payment: the reader's
 * remaining turns and balance are noted first, so that fewer turns afterwards prove that the wheel
 * was played even if the reply was lost.
 */
#include "gacha/data/roulette_dao.h"

#include "core/json/field.h"
#include "gacha/texts.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

Task<std::optional<RouletteDao>> RouletteDao::Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_ROULETTE);
    if (!data) co_return std::nullopt;
    auto roulette = Json::To<std::optional<RouletteDao>>(*data);
    // The call worked but its reply is invalid, so the error has to be shown here.
    if (!roulette) co_await CommonSceneManager::ErrorScene();
    co_return roulette;
}

namespace {

// Shows the prize in a message. Used if the reply was lost, so that only the new balance shows what it was.
Task<> TellOfPrize(int points, int hearts) {
    // If the points haven't grown, the prize is taken to be hearts.
    const std::string prize = points > 0 ? fmt::format("{}{}", points, Message::Point)
                                         : fmt::format("{}{}", hearts, Message::Heart);
    co_await CommonPopupManager::Tell(fmt::format(Message::RouletteResultMessage, prize));
}

}  // namespace

Task<std::optional<RouletterResultDao>> RouletterResultDao::Using(int rouletteId) {
    // Copied before the call, because the reader's state changes with the play.
    const int left = User().rouletteRemainingCount, points = User().TotalPoint(), hearts = User().Heart();
    const Payment won = co_await CommonWebRequest::Spend(
        CairnConfig::API_GET_ROULETTE_RESULT, {{"m_roulette_id", rouletteId}},
        PaymentCheck::ByReaderState([left] { return User().rouletteRemainingCount < left; }));
    // Played, but without a reply: a balance that went from 120 to 150 points means a prize of 30
    // points.
    if (won && !won.data) co_await TellOfPrize(User().TotalPoint() - points, User().Heart() - hearts);
    if (!won.data || !won.data->is_object()) co_return std::nullopt;
    const auto result = Json::To<std::optional<RouletterResultDao>>(*won.data);
    if (result && result->balanceBefore) result->balanceBefore->AddGain(result->prize.Gain());
    co_return result;
}
