#include "gacha/data/roulette_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"

Task<std::optional<RouletteDao>> RouletteDao::Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_ROULETTE);
    if (!data) co_return std::nullopt;
    auto roulette = Json::To<std::optional<RouletteDao>>(*data);
    if (!roulette) co_await CommonSceneManager::ErrorScene();
    co_return roulette;
}

Task<std::optional<RouletterResultDao>> RouletterResultDao::Using(int rouletteId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_ROULETTE_RESULT, {{"m_roulette_id", rouletteId}});
    if (!data || !data->is_object()) co_return std::nullopt;
    co_return Json::To<std::optional<RouletterResultDao>>(*data);
}
