/*
 * Loads recommended reviews and keeps them for the reader, in one list for the home and one for
 * the popup. Both kinds of request go through Ask, which differs only in the type it sends and the
 * list it fills. The home's list is loaded once until Reset, the popup's on each call.
 */
#include "home/blocks/reviews/home_recommend_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"
#include "state/master/config.h"
#include "state/user/reader_state.h"

namespace {

constexpr int HOME_RECOMMEND_TYPE_HOME = 1, HOME_RECOMMEND_TYPE_POPUP = 2;

struct Recommended {
    // Applies to the home's reviews only, and is set only after a request that succeeded.
    bool isDone = false;
    std::vector<RecommendReviewListDto> ofHome, ofPopup;
    std::string headerImageFileName;
};
ReaderState<Recommended> recommended;

// Loads reviews into `list`. The list is empty if the request fails.
Task<Json::Tree> Ask(int type, std::vector<RecommendReviewListDto> Recommended::*list) {
    ((*recommended).*list).clear();
    Json::Object fields{{"home_recommend_type", type}};
    // The state is looked up again after this wait, and no reference to it is held meanwhile.
    Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_HOME_RECOMMEND, std::move(fields));
    if (data)
        (*recommended).*list = Json::ValidRecords<RecommendReviewListDto>(*data, "recommend_review_list");
    co_return data;
}

}  // namespace

Task<> HomeRecommendDao::Using() {
    if (recommended->isDone) co_return;
    const Json::Tree data = co_await Ask(HOME_RECOMMEND_TYPE_HOME, &Recommended::ofHome);
    // isDone is still false here, so the next call asks again. Until then the home's list is
    // empty.
    if (!data) co_return;
    recommended->isDone = true;
    Json::Reader reader(*data, "recommended reviews");
    reader.Nullable("header_image_file_name", Json::Rule::AsText).Into(recommended->headerImageFileName);
}

// Leaves the loaded reviews in place. They can be read until the next Using, where Ask clears
// them.
void HomeRecommendDao::Reset() { recommended->isDone = false; }

// Goes through the whole list, since a story can have several reviews. The popup's list isn't
// changed here.
void HomeRecommendDao::UpdateBookmark(int gstoryId, int mark) {
    for (RecommendReviewListDto& review : recommended->ofHome)
        if (review.GstoryId == gstoryId) review.FavoriteFlag = mark;
}

const std::vector<RecommendReviewListDto>& HomeRecommendDao::RecommendReviewHomeList() {
    return recommended->ofHome;
}

std::string HomeRecommendDao::HeaderImageFileUrl() {
    const std::string& file = recommended->headerImageFileName;
    // Without a file name the result is empty, not the bare domain.
    return file.empty() ? "" : MasterDao::SRC_DOMAIN() + file;
}

Task<> HomeRecommendPopupDao::Using() { co_await Ask(HOME_RECOMMEND_TYPE_POPUP, &Recommended::ofPopup); }

const std::vector<RecommendReviewListDto>& HomeRecommendPopupDao::RecommendReviewPopupList() {
    return recommended->ofPopup;
}
