#include "account/skins/skin_dao.h"

#include "shell/calls/common_web_request.h"

Task<std::vector<SkinDto>> SkinDao::Using() {
    std::vector<SkinDto> skins;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_SKIN);
    if (!data) co_return skins;
    Json::Reader reply(*data, "skins");
    reply.Nullable("skin", Json::Rule::Members | Json::Rule::IfFits).Into(skins);
    std::ranges::stable_sort(skins, {}, &SkinDto::sortNo);
    co_return skins;
}
