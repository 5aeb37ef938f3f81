/*
 * Hands each reply to the parts of the state that read it, and records in `arrived` which data has
 * come. The flags are only set here, not cleared, so the three kinds may come in different
 * replies.
 */
#include "state/replies.h"

#include "core/net/api_paths.h"
#include "state/master/master_dao.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"

namespace {

struct Arrived {
    bool catalogue = false, config = false, user = false;
};
RunState<Arrived> arrived;

bool Carries(const Json::Value& data, std::string_view part) {
    const Json::Object* parts = data.if_object();
    const Json::Value* found = parts ? parts->if_contains(part) : nullptr;
    return found && found->is_object();
}

}  // namespace

bool ReadReply(const Reply& reply) {
    const bool hasFailed = MasterDao::CheckCommonMasterData(reply.data);
    // With `|=`, a later reply that has no catalogue or an invalid one doesn't undo an earlier
    // success.
    arrived->catalogue |= !hasFailed && Carries(reply.data, "common_master_data");
    const bool isTop = reply.path == CairnConfig::API_GET_MASTER_CHECK;
    // From a top reply that the reader waits for, only the catalogue is read here.
    if (reply.isInBackground || !isTop) {
        MasterDao::CheckConfigData(reply.data);
        arrived->config |= Carries(reply.data, "config_data");
        UserDao::CheckCommonUserData(reply.data);
        arrived->user |= Carries(reply.data, "common_user_data");
    }
    if (!reply.isInBackground && !isTop) MyRoomDao::CheckCommonUserData(reply.data);
    if (!reply.isInBackground) MasterDao::tibiIconNum = 0;
    return !hasFailed;
}

bool HasServerState() { return arrived->catalogue && arrived->config && arrived->user; }
