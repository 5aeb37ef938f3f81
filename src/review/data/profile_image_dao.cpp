#include "review/data/profile_image_dao.h"

#include "core/json/good_records.h"
#include "shell/calls/common_web_request.h"

Task<ProfileImages> ProfileImageDao::Using() {
    ProfileImages images;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_PROFILE_IMAGE_LIST);
    if (!data) co_return images;
    const Json::Part reply(*data, "profile_images");
    if (const Json::Value* list = reply.List("acquired_list")) Json::TakeList(*list, images.acquiredList);
    if (const Json::Value* list = reply.List("unacquired_list")) Json::TakeList(*list, images.unacquiredList);
    co_return images;
}
