/*
 * Builds the selection apart from the shared one and replaces voteSelection only when the reply
 * holds a vote status. The ticket count in the same reply goes to voteHome, which the other vote
 * screens read.
 */
#include "vote/data/vote_select_number_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "vote/data/vote_home_dao.h"
#include "vote/texts.h"

Task<bool> VoteSelectNumberDao::Using(int voteId, int charaId, int groupId) {
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_GET_VOTE_SELECT_NUMBER,
        {{"vote_id", voteId}, {"vote_chara_id", charaId}, {"group_id", groupId}});
    if (!data) co_return false;
    auto selection = Json::To<VoteSelectNumberDao>(*data);
    if (!selection.voteStatus) {
        co_await CommonPopupManager::Tell(Message::VoteLoadFailed);
        co_return false;
    }
    // If the reply omits these fields, keep their last values.
    selection.imageFileName = voteSelection->imageFileName;
    // The reply is read a second time because the line above has just replaced the new picture
    // name with the old one.
    Json::Reader reply(*data, "vote selection");
    reply.Nullable("image_file_name").Into(selection.imageFileName);
    reply.Optional("ticket_number").Into(voteHome->totalTicketCount);
    *voteSelection = std::move(selection);
    co_return true;
}
