// A reader who has visited the room of 蓮 before, and has seen all tutorials.
#pragma once

#include "sample/server/stories/reading.h"
#include "sample/server/stories/room.h"
#include "state/user/my_room_dao.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/story_run.h"

// Starts with a reader who is past the first visit: the constructor stores a bookmark for the
// welcome story and marks the four tutorials as seen. A test changes this state with SetBond or
// ResetTutorials, then calls Enter, and after that Touch, which needs the room on the screen. Room
// looks the panel up again at each call, so it also works after a change of scene.
class RoomVisit : public StoryRun {
protected:
    static constexpr int kWelcome = 121, kRen = 11;  // ids of the first visit's story and of 蓮

    RoomVisit() {
        ChangeReader([](Sample::User& user) {
            Sample::StatePart(user, Sample::kBookmarks)[std::to_string(kWelcome)] = 1;
            for (const int tutorial : kTutorials) Sample::SetTutorialSeen(user, 0, tutorial, true);
        });
    }

    void SetBond(const Sample::Room::Bond& bond) {
        ChangeReader([&](Sample::User& user) { Sample::Room::SaveBond(user, kRen, bond); });
    }

    static constexpr std::initializer_list<int> kTutorials = {MyRoomFirstTime, MyRoomTouchTutorial,
                                                              MyRoomStoryTutorial, MyRoomFavoriteTutorial};
    void ResetTutorials(std::initializer_list<int> tutorials) {
        ChangeReader([&](Sample::User& user) {
            for (const int tutorial : tutorials) Sample::SetTutorialSeen(user, 0, tutorial, false);
        });
    }

    void Enter() {
        Go(SceneName::MyRoomScene);
        ASSERT_TRUE(Arrives(SceneName::MyRoomScene));  // first, because the home shows his name, too
        ASSERT_TRUE(Sees("高瀬 蓮"));
        ASSERT_TRUE(
            WaitUntil([] { return Room().Child("CharaTexture")->Get<Texture>()->GetPicture() != nullptr; }));
        ASSERT_TRUE(
            WaitUntil([] { return Room().Child("Background")->Get<Texture>()->GetPicture() != nullptr; }));
        // Both pictures are there by now; the extra second lets the scene settle before the first
        // tap.
        Wait(1);
    }
    static Object& Room() { return *Object::Find("UIRoot/MainCamera/ScrollPanel"); }
    void Touch() {
        // The count is taken before the tap, so that calls from earlier touches can't end the wait
        // below.
        const std::size_t before = CountCalls(CairnConfig::API_MYROOM_APPEAL);
        Tap(*Room().Child("CharaTexture"));
        ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_MYROOM_APPEAL) > before; }));
        // Returns after the comment is gone, so that touches can be made in a row.
        ASSERT_TRUE(WaitUntil([] { return !Room().Child("RandomComment")->IsShown(); }));
    }
};
