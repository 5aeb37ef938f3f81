/*
 * Loads recommended stories with their captions. Both requests go through Read, which differs only
 * in the two member names it is given, as the free list arrives under other names. What can't be
 * read is left out instead of failing the whole result.
 */
#include "storyflow/data/recommendations.h"

#include "core/json/lenient_reader.h"
#include "core/json/number.h"
#include "shell/calls/common_web_request.h"

namespace {

RecommendStoryDao Read(const Json::Tree& data, std::string_view list, std::string_view captions) {
    RecommendStoryDao recommended;
    const Json::Object* reply = data ? data->if_object() : nullptr;
    // Covers both a failed request and a reply that isn't an object; either gives empty lists.
    if (!reply) return recommended;
    Json::LenientReader(*data, "recommendations").Read(list, recommended.storyList);
    // The ids are member names, thus text: "12" is stored under 12.
    if (const Json::Value* texts = reply->if_contains(captions); texts && texts->is_object())
        for (const auto& [story, caption] : texts->get_object())
            if (caption.is_string())
                recommended.storyCaptionDic.emplace(Json::Number(story), Json::TextOf(caption));
    if (const Json::Value* caption = reply->if_contains("next_gstory_caption"))
        recommended.nextStoryCaption = caption->is_string() ? Json::TextOf(*caption) : "";
    return recommended;
}

}  // namespace

const std::string& RecommendStoryDao::CaptionOf(int gstoryId) const {
    // Static, because the caller gets a reference that must outlive this call.
    static const std::string none;
    const auto caption = storyCaptionDic.find(gstoryId);
    return caption == storyCaptionDic.end() ? none : caption->second;
}

Task<RecommendStoryDao> RecommendStoryDao::Using(Fields fields) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_RECOMMEND, std::move(fields));
    co_return Read(data, "gstory_list", "recommend_gstory_caption_list");
}

Task<RecommendStoryDao> RecommendStoryDao::UsingFree(int readStory) {
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_GET_RECOMMEND, {{"free_gstory_recommend_flag", 1}, {"read_gstory_id", readStory}});
    co_return Read(data, "free_gstory_id_list", "recommend_free_gstory_caption_list");
}
