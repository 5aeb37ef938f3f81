// Advertisements for other apps. Here, all of them open a page of this server.

#include "sample/server/call.h"

namespace {

using namespace Sample;

std::string Page(const Request& request) { return request.address + "/webview/sister_app.php"; }

Json::Object Advertisement(const Request& request, const char* picture, int id) {
    return {{"lead_img_path", request.address + "/contents/home/" + picture + ".png"},
            {"lead_url", Page(request)},
            {"target_type", 1},
            {"target_id", id}};
}

// The advertisement "popup_first" is for readers who already use the other apps.
const CallHandler home(CairnConfig::API_GET_HOME_ADVERTISEMENT, [](Request& request) -> Json::Object {
    return {{"now_data_timestamp", request.nowSeconds},
            {"ad",
             {{"flick", Advertisement(request, "sister-app-wide", 1)},
              {"horizontal", Advertisement(request, "sister-app-wide", 2)},
              {"popup_first", Advertisement(request, "sister-app", 3)}}}};
});

const CallHandler menu(CairnConfig::API_GET_ADVERTISEMENT, [](Request& request) -> Json::Object {
    return {
        {"ad",
         {{"img_url", request.address + "/contents/menu/advertisement.png"}, {"lead_url", Page(request)}}}};
});

}  // namespace
