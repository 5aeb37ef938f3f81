// Tutorials are shown once. The server stores which ones the reader has seen:
//
//     if (User().GetDtoTutorialDisplay(TutorialType::GiftButton, 0)) …  // not seen yet
//     Start(TutorialUpdateDao::Using(TutorialType::GiftButton, true, 0));
#pragma once

#include "platform/scene/task.h"

// Tutorials marked "per title" are stored with a title's id, the others with 0.
enum TutorialType {
    FirstLaunchApp = 1,
    FooterHomeButton,
    FooterTitleListButton,
    TitleListSceneFirstTime,
    StoryDetailPopupFirstTime,
    TitleSceneFirstTime,  // per title
    TitleSceneBanner,     // per title
    TitleSceneSpinOff,
    PurchasePopupFirstTime,
    FooterVipButton,
    DailyFreePopupFirstTime,
    DailyFreePopupFirstHeartChange,
    SelectPay,
    StoryDetailPopupPlayLimitFirstTime,
    StoryDetailPopupPlayLimitReadAfter,
    TitleSceneSelectChara,
    UnlimitedTicketFirstTime,
    UseUnlimitedTicketFirstTime,
    UnlimitedTicketListFirstTime,
    TitleSceneRegistTitle,
    BookshelfSceneFirstTime,
    SelectPayScore,
    MissionFirstTime,
    MyRoomFirstTime,
    MyRoomGachaFirstTime,
    ReadingStory,
    BirthdayRegistration,
    DailyFreeIcon,
    MyRoomTouchTutorial = 30,
    MyRoomStoryTutorial,
    GiftButton,
    FirstStoryPlay,
    MyRoomFavoriteTutorial,
};

namespace TutorialUpdateDao {

// Tells the server whether the reader has seen a tutorial. If the call fails, they will see it again.
Task<> Using(TutorialType tutorialId, bool isShow, int titleId);
int DisplayFlag();  // the "display_flag" in the server's last reply

}  // namespace TutorialUpdateDao
