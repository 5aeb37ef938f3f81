/*
 * Requests extra banners and story captions from the server and merges the banner list into the
 * shared home data.
 */
#include "core/net/api_paths.h"
#include "home/seemore/see_more.h"
#include "platform/log.h"
#include "shared/home/home_dao.h"
#include "shell/calls/common_web_request.h"

Task<> SeemoreInfoDao::Using(Json::Object fields) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_SEEMORE_INFO, std::move(fields));
    // Without a JSON object in the reply, the home data stay unchanged.
    if (!data || !data->is_object()) co_return;
    HomeDataReader reader(*data, "see more");
    HomeLists lists;
    lists.Read(reader, "m_announce_banner_feature_list");
    EditHomeData().Merge(lists);
    ReadStoryCaptions(reader, "home_caption_list");
    // Checked after the merge, so a mismatch is only logged and undoes nothing.
    if (!reader.Ok())
        Log::Error("キャンペーンデータ取得失敗（インターフェースが異なる）: {}", reader.Error());
}
