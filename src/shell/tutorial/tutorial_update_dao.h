// Tutorials show once. The server keeps which ones a reader has seen:
//
//     if (User().GetDtoTutorialDisplay(TutorialType::GiftButton, 0)) …  // still to be shown
//     Start(TutorialUpdateDao::Using(TutorialType::GiftButton, true, 0));
#pragma once

#include "platform/scene/task.h"

// Those marked "per title" are kept with the id of a title, the others with 0.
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

// Tells the server. A reader sees the tutorial again until it has answered.
Task<> Using(TutorialType tutorialId, bool isShow, int titleId);
int DisplayFlag();  // of the last answer

}  // namespace TutorialUpdateDao
