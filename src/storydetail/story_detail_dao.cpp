/*
 * Loads the server's reply about a story and turns it into a record that the popups can query.
 * Using sends the request and lets Read fill the fields through the Take helpers; Read's result
 * decides between handing out the record and going to the error scene. The lookups search the
 * filled chapter list. LoadCoupons builds on Using, while LoadStoryType sends its own request and
 * so never leads to the error scene itself.
 */
#include "storydetail/story_detail_dao.h"

#include "core/json/lenient_reader.h"
#include "interfaces/storydetail.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

template <class T>
bool Take(std::string_view key, const Json::Value& from, T& to, Json::Rule rule) {
    // Each call has its own reader, so an error in one field doesn't show up in the result of
    // another.
    Json::Reader reader(from, "story detail");
    Json::FieldBase(reader, key, &from, rule).Into(to);
    return reader.Ok();
}

// Reads a record of the reply. Invalid fields are treated as null.
template <Json::IsRecord T>
bool Take(std::string_view key, const Json::Value& from, std::optional<T>& to, Json::Rule rule) {
    // Values that aren't objects go to the general overload. The explicit template argument
    // selects it; without it, this overload would call itself.
    if (from.is_object())
        to = Json::RepairedRecord<T>(from);
    else
        Take<std::optional<T>>(key, from, to, rule);
    // A value that leaves the record empty counts as a failure, even if the reader reported no
    // error.
    return to.has_value();
}

Fields FieldsFor(int gstoryId) { return {{"gstory_id", gstoryId}, {"reward_chapter_appli_flag", 1}}; }

// Some servers leave out the story's name. Then the catalogue's name is used.
void NameByCatalogue(GStoryInfoDto& info) {
    if (!info.gstoryName.empty()) return;
    if (const auto story = MasterDao::MGstoryDao()->GetAnyDto(info.gstoryId)) info.gstoryName = story->name;
}

}  // namespace

Task<StoryDetailRef> StoryDetailDao::Using(int gstoryId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_STORY_DETAIL, FieldsFor(gstoryId));
    if (!data) co_return StoryDetailRef();
    const auto detail = std::make_shared<StoryDetailDao>();
    if (detail->Read(*data)) co_return StoryDetailRef(detail);
    co_await CommonSceneManager::ErrorScene();
    co_await Seconds{1};
    co_return StoryDetailRef();
}

bool StoryDetailDao::Read(const Json::Value& data) {
    using enum Json::Rule;
    const Json::Object* reply = data.if_object();
    if (!reply) return true;  // there is nothing to read
    // Each part is read separately, so that an invalid part doesn't affect the other parts.
    const auto take = [reply](std::string_view key, auto& to, Json::Rule rule = Usual) {
        const Json::Value* value = reply->if_contains(key);
        // A missing or null key counts as success and leaves the field at its default.
        return !value || value->is_null() || Take(key, *value, to, rule);
    };
    const bool isKnown = take("gstory_info", gstoryInfo, OrBlank);
    // isKnown is already set, so an id of 0 empties the info without making the reply fail.
    if (gstoryInfo && gstoryInfo->gstoryId == 0) gstoryInfo.reset();  // the server doesn't know the story
    if (gstoryInfo) NameByCatalogue(*gstoryInfo);
    // Without valid chapters, the reply counts as failed. Otherwise the popup would open and offer the story
    // for sale.
    const Json::Value* chapters = reply->if_contains("chapter_info");
    // A reply without the key passes, but one with an empty list fails.
    const bool hasChapters = take("chapter_info", chapterInfoList, ObjectAsList | AtLeastOne) &&
                             !(chapters && Json::IsEmptyList(*chapters));
    // From here on the results are ignored: an invalid picture list or review doesn't make the
    // reply fail.
    take("image_file_list", gstoryImageList, AsText | NotNull);
    take("story_chart_list", gstoryChartList, IfFits | OrBlank);
    take("appeal_text", appealText);
    take("sw_possession_status", swPossessionStatus);
    take("special_item_info", specialItemInfo, OrBlank);
    take("album_info", albumInfoList, ObjectAsList | IfFits);
    take("continue_info", continueInfo);
    take("play_limit_info", playLimitInfo);
    take("chapter_play_limit_info", chapterPlayLimitInfo);
    take("choice_story_multi_end_flag", choiceStoryMultiEndFlag);
    take("bundle_info", storyBundleInfo);
    // An id of 0 stands for no bundle, so later code has to test only whether the optional is set.
    if (storyBundleInfo && storyBundleInfo->bundleId == 0) storyBundleInfo.reset();
    take("review_list", reviewList, IfFits | OrBlank);
    take("review_total_number", reviewTotalNumber);
    take("best_story_rank", bestStoryRank);
    take("gift_info", giftInfo, IfFits);
    take("story_coupon_list", couponInfoList, ObjectAsList | IfFits);
    take("sw_coupon_flag", couponSwFlag);
    take("multiend_set_list", multiendInfoList, IfFits);
    return isKnown && hasChapters;
}

const ChapterInfoDto* StoryDetailDao::GetChapterInfoDto(int chapterId) const {
    const auto found = std::ranges::find(chapterInfoList, chapterId, &ChapterInfoDto::chapterId);
    // The pointer leads into chapterInfoList, so it is valid only while this record lives and the
    // list is unchanged.
    return found == chapterInfoList.end() ? nullptr : &*found;
}

int StoryDetailDao::StoryTypeOf(int scenarioId) const {
    const auto found = std::ranges::find(chapterInfoList, scenarioId, &ChapterInfoDto::scenarioId);
    return found == chapterInfoList.end() ? 0 : found->chapterStoryType;
}

const TimeReleaseDto* StoryDetailDao::TimeRelease() const {
    // If the reply has both limits, the one for the whole story wins over the one for chapters.
    if (playLimitInfo) return &*playLimitInfo;
    return chapterPlayLimitInfo ? &*chapterPlayLimitInfo : nullptr;
}

Task<std::optional<std::vector<CouponInfoDto>>> StoryDetail::LoadCoupons(int gstoryId) {
    const StoryDetailRef detail = co_await StoryDetailDao::Using(gstoryId);
    // nullopt means that loading failed; an empty list means that the story has no coupons.
    if (!detail) co_return std::nullopt;
    co_return detail->couponInfoList;
}

Task<int> StoryDetail::LoadStoryType(int gstoryId, int scenarioId) {
    const CommonWebRequest::DataOrRefusal answer =
        co_await CommonWebRequest::ApiOrRefusal(CairnConfig::API_STORY_DETAIL, FieldsFor(gstoryId));
    StoryDetailDao detail;
    // Read's result is ignored on purpose of the lookup: a type can be found even if gstory_info
    // is invalid. Without data the chapter list stays empty and the answer is 0.
    if (answer.data) detail.Read(*answer.data);
    co_return detail.StoryTypeOf(scenarioId);
}
