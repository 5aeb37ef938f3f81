#include "state/replies.h"

#include "core/net/api_paths.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

bool TakeReply(const Reply& reply) {
    const bool hasFailed = MasterDao::CheckCommonMasterData(reply.data);
    if (reply.quiet || reply.path != CairnConfig::API_GET_MASTER_CHECK) {
        MasterDao::CheckConfigData(reply.data);
        UserDao::CheckCommonUserData(reply.data);
    }
    if (!reply.quiet) MasterDao::tibiIconNum = 0;
    return !hasFailed;
}
