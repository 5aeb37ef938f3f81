/*
 * Asks the server what follows a chapter and flattens the reply's named records into one, which is
 * then read as a single object. OfNextChapter takes both chapter ids from the last story end, so
 * that end must belong to the story that is passed in.
 */
#include "storyflow/data/next_detail.h"

#include "interfaces/story_end.h"
#include "shell/calls/common_web_request.h"
#include "storyflow/texts.h"

namespace {

// Merges the records of the reply into one record. Later values replace earlier values.
Json::Object Merge(const Json::Value& data) {
    Json::Object merged;
    if (!data.is_object()) return merged;
    for (const auto& [name, record] : data.get_object()) {
        // Plain values beside the records are skipped, so they can't replace a field of the same
        // name.
        if (!record.is_object()) continue;
        for (const auto& [key, value] : record.get_object()) merged[key] = value;
    }
    return merged;
}

}  // namespace

std::string StoryEndNextDetailDto::FinishedText() const {
    return caption.empty() ? "" : fmt::format(Message::StoryClearPopupMessage2, caption);
}

Task<std::optional<StoryEndNextDetailDto>> StoryEndNextDetailDao::Using(Fields fields) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_STORY_END_NEXT_DETAIL, std::move(fields));
    if (!data) co_return std::nullopt;
    // The reader looks members up by name, so the merged record needs a name of its own.
    const Json::Value merged = Json::Object{{"detail", Merge(*data)}};
    std::optional<StoryEndNextDetailDto> detail;
    Json::Reader reply(merged, "story_end_next_detail");
    reply.Needed("detail").Into(detail);
    co_return reply.Ok() ? detail : std::nullopt;
}

Task<std::optional<StoryEndNextDetailDto>> StoryEndNextDetailDao::OfNextChapter(int gstoryId) {
    const StoryEnd end = StoryFlow::LastStoryEnd();
    return Using(
        {{"gstory_id", gstoryId}, {"chapter_id", end.chapterId}, {"next_chapter_id", end.nextChapterId}});
}
