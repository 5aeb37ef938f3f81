/*
 * Fetches both icon lists with a single call and reads each from the same reply, after returning
 * early with empty lists if no data came back.
 */
#include "review/data/profile_image_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"

Task<ProfileImages> ProfileImageDao::Using() {
    ProfileImages images;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_PROFILE_IMAGE_LIST);
    if (!data) co_return images;
    Json::Reader reply(*data, "profile_images");
    reply.Nullable("acquired_list", Json::Rule::IfFits).Into(images.acquiredList);
    reply.Nullable("unacquired_list", Json::Rule::IfFits).Into(images.unacquiredList);
    co_return images;
}
