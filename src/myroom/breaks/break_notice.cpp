#include "myroom/breaks/break_notice.h"

#include "core/net/cairn_config.h"
#include "myroom/texts.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kEndOfBreak = 6;  // of push notices

int Tag() { return static_cast<int>(CairnConfig::LOCALPUSH_TYPE::BreakEnd) + MyRoom().charaId; }

}  // namespace

void BreakNotice::Plan() {
    Cancel();
    const auto character = MasterDao::MCharaDao()->GetDto(MyRoom().charaId);
    if (!character || !MyRoom().IsOnBreak() || !User().pushFlag(kEndOfBreak)) return;
    LocalPushHelper::ReserveLocalPush(fmt::format(Message::LocalPushEndofBreak, character->name),
                                      static_cast<int>(MyRoom().BreakLeft().count()), Tag());
}

void BreakNotice::Cancel() { LocalPushHelper::CancelLocalPush(Tag()); }
