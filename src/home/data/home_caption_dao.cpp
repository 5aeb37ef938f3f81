/*
 * Requests captions and stores them in the home's data. If the reply is missing, isn't an object
 * or has no "caption_list", nothing is stored.
 */
#include "home/data/home_caption_dao.h"

#include "shared/home/home_dao.h"
#include "shell/calls/common_web_request.h"

Task<> HomeCaptionDao::Using(Json::Object fields) {
    const Json::Tree data =
        co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_HOME_CAPTION, std::move(fields));
    const Json::Object* reply = data ? data->if_object() : nullptr;
    if (const Json::Value* captions = reply ? reply->if_contains("caption_list") : nullptr)
        EditHomeData().SetGstoryCaptionList(*captions);
}
