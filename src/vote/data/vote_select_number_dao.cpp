#include "vote/data/vote_select_number_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "vote/texts.h"

Task<bool> VoteSelectNumberDao::Using(int voteId, int charaId, int groupId) {
    std::string picture = voteSelection->imageFileName;
    *voteSelection = {};
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_GET_VOTE_SELECT_NUMBER,
        {{"vote_id", voteId}, {"vote_chara_id", charaId}, {"group_id", groupId}});
    if (!data) co_return false;
    *voteSelection = Json::To<VoteSelectNumberDao>(*data);
    // A reply may leave it out: then the last one stays.
    Json::Reader(*data, "vote selection").Nullable("image_file_name").Into(picture);
    voteSelection->imageFileName = std::move(picture);
    if (!voteSelection->event) co_await CommonPopupManager::Tell(Message::VoteNoTarget);
    co_return voteSelection->event.has_value();
}
