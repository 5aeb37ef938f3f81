/*
 * Reserves and cancels the local notification about the break's end. Both functions take the
 * character from MyRoom(), so a notification must be cancelled before another character moves in.
 */
#include "myroom/breaks/break_notice.h"

#include "myroom/texts.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kEndOfBreak = 6;  // number of this notification in the reader's settings

}  // namespace

void BreakNotice::Schedule() {
    // Comes before the checks, so an old notification also goes away if the break is over or the
    // reader has turned notifications off.
    Cancel();
    const auto character = MasterDao::MCharaDao()->GetDto(MyRoom().charaId);
    if (!character || !MyRoom().IsOnBreak() || !User().pushFlag(kEndOfBreak)) return;
    LocalPushHelper::ReserveLocalPush(fmt::format(Message::LocalPushEndofBreak, character->name),
                                      static_cast<int>(MyRoom().BreakLeft().count()),
                                      LocalPushHelper::BreakEnd, MyRoom().charaId);
}

void BreakNotice::Cancel() { LocalPushHelper::CancelLocalPush(LocalPushHelper::BreakEnd, MyRoom().charaId); }
