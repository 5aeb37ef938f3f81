// Pictures that lead to other apps: here, to a page of this server.

#include "sample/server/call.h"

namespace {

using namespace Sample;

Json::Object Advertisement(const Request& request, const char* picture, int id) {
    return {{"lead_img_path", request.address + "/contents/home/" + picture + ".png"},
            {"lead_url", request.address + "/webview/help_info.php?page=advertisement"},
            {"target_type", 1},
            {"target_id", id}};
}

const Call advertisements(CairnConfig::API_GET_HOME_ADVERTISEMENT, [](Request& request) -> Json::Object {
    return {{"now_data_timestamp", request.Clock()},
            {"ad",
             {{"flick", Advertisement(request, "banner-free", 1)},
              {"horizontal", Advertisement(request, "banner-rain", 2)}}}};
});

const Call tap(CairnConfig::API_SEND_CLICK_ADVERTISEMENT, [](Request& request) -> Json::Object {
    request.Number("target_type");
    request.Number("target_id");
    return {};
});

}  // namespace
