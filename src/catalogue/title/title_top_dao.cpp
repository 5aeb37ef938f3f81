/*
 * Keeps the characters' favourite states from the last successful call in one shared record, so
 * that IsFavoriteByChara() can answer at once.
 */
#include "catalogue/title/title_top_dao.h"

#include "core/json/number.h"
#include "core/json/record.h"
#include "shell/calls/common_web_request.h"
#include "state/user/reader_state.h"

namespace {
ReaderState<Json::Object> charaFavoriteList;  // character id -> FAVORITE_STATUS
}

Task<> TitleTopDao::Using(int titleId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_TITLE_TOP, {{"title_id", titleId}});
    // A failed call leaves the previous record as it is.
    if (data) Json::Reader(*data, "title_top").Nullable("chara_favorite_info").Into(*charaFavoriteList);
}

TitleTopDao::FAVORITE_STATUS TitleTopDao::IsFavoriteByChara(int charaId) {
    // The record's numbers are the enum's values: 0 is `yet`, 1 is `done`.
    return static_cast<FAVORITE_STATUS>(
        Json::NumberIn(*charaFavoriteList, std::to_string(charaId), static_cast<int>(FAVORITE_STATUS::none)));
}
