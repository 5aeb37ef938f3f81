/*
 * Each tutorial checks the reader's pending marks and returns at once if it isn't due, so callers
 * can simply await them in turn. The touch mark links them: it stays pending after the touch
 * explanation, until ShowStoryTutorial sets it, or ShowTouchTutorial itself when it skips the
 * lesson. Only then can the introduction run, which ends the first-time state and so makes the
 * favourite tutorial possible. What should follow a tutorial is left to the scene through the
 * events.
 */
#include "myroom/tutorials/room_tutorials.h"

#include "interfaces/account.h"
#include "myroom/data/my_room_setting_dao.h"
#include "myroom/interaction/room_character.h"
#include "myroom/scene/texts.h"
#include "platform/scene/component_types.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fill.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"

namespace {

bool IsPending(TutorialType tutorial) { return User().GetDtoTutorialDisplay(tutorial, 0); }
Task<> SetSeen(TutorialType tutorial) { return TutorialUpdateDao::Using(tutorial, true, 0); }

}  // namespace

bool RoomTutorials::IsMyRoomTutorial() { return IsPending(MyRoomFirstTime); }

// The header and the footer stay usable, so that the reader can leave.
Task<> RoomTutorials::Explain(std::string text, const char* target, std::string note) {
    constexpr int kBelowBars = 400;
    std::vector<Tutorial::Step> steps{
        {.text = std::move(text), .target = Host().Child(target), .note = std::move(note)}};
    co_await Tutorial::Explain(&Host(), std::move(steps), kBelowBars);
}

// Until the end of this tutorial only the character can be touched, except during a break. The tutorial is
// skipped at the highest level, because touches no longer count.
Task<> RoomTutorials::ShowTouchTutorial() {
    const MyRoomDao& room = MyRoom();
    if (!IsMyRoomTutorial() || !IsPending(MyRoomTouchTutorial) || room.charaId == 0) co_return;
    const bool isTime = !room.IsAtHighestLevel() && room.untilBreak != 0 && !room.IsOnBreak();
    Object& veil = *Host().Child("TouchTutorialPanel");
    // The veil goes up before the wait for the picture, so that other buttons are already blocked
    // while it loads.
    veil.SetShown(isTime);
    const auto& character = *Get<RoomCharacter>();
    co_await character.WaitUntilShown();
    // The state is checked again because it may have changed during the wait. Without a picture
    // there is nothing to touch, and the veil would lock the reader in.
    if (room.IsAtHighestLevel() || !character.IsPictureShown()) {
        veil.SetShown(false);
        // Below the highest level, a missing picture leaves the tutorial pending, so that a later
        // visit can show it.
        if (room.IsAtHighestLevel() || !character.IsPictureMissing()) co_await SetSeen(MyRoomTouchTutorial);
        co_return;
    }
    if (!isTime) co_return;
    co_await Explain(fmt::format(Message::MyRoomTutorialMessageTouch, room.untilBreak), "Face");
    if (room.IsOnBreak()) veil.SetShown(false);  // a break has begun since `isTime` was set
    touchRequested.Fire();
}

Task<> RoomTutorials::ShowStoryTutorial() {
    if (!IsMyRoomTutorial()) co_return;
    // Marked before the check of the story tutorial, because ShowTutorialIntroPanel waits for this
    // mark even if no story lesson is due.
    co_await SetSeen(MyRoomTouchTutorial);
    SetShown(Host(), "TouchTutorialPanel", false);
    if (!IsPending(MyRoomStoryTutorial)) co_return;
    co_await Explain(Message::MyRoomTutorialMessageStory, "HistoryBotton",
                     Message::MyRoomTutorialMessageStorySmall);
    // For the story tutorial this is the first call, since it was pending above. Only the touch
    // tutorial can be a repetition.
    for (const TutorialType lesson : {MyRoomTouchTutorial, MyRoomStoryTutorial})
        if (IsPending(lesson)) co_await SetSeen(lesson);  // repeats a call that has failed before
    memoriesRequested.Fire();
}

Task<> RoomTutorials::ShowTutorialIntroPanel() {
    if (!IsMyRoomTutorial() || IsPending(MyRoomTouchTutorial)) co_return;
    const bool isQuiet = co_await Account::ShowIntroduction(Account::Introduction::Room);
    // The first-time state must end before the music is requested, because the room plays none
    // until then.
    co_await SetSeen(MyRoomFirstTime);
    if (isQuiet) {
        const int music = MyRoomSettingDao::CLOSET_ITEM_TYPE_BGM;
        // If the introduction ends quietly, a music setting with id 0 is sent for this character,
        // and the scene isn't asked to start any music.
        co_await MyRoomSettingDao::Using(
            {{"chara_id", MyRoom().charaId}, {"setting_type", music}, {"setting_id", 0}});
    } else {
        musicRequested.Fire();
    }
    co_await Explain(Message::MyRoomTutorialMessageEvent, "EventsBotton");
}

Task<> RoomTutorials::ShowFavoriteTutorial() {
    if (IsMyRoomTutorial() || !IsPending(MyRoomFavoriteTutorial)) co_return;
    co_await Explain(Message::MyRoomTutorialMessageFavorite, "Info/Name/FavoriteButton");
    co_await SetSeen(MyRoomFavoriteTutorial);
}

static const auto type = ComponentType<RoomTutorials>("RoomTutorials");
