// Tutorials are shown once. The server stores which ones the reader has seen:
//
//     if (User().GetDtoTutorialDisplay(TutorialType::GiftButton, 0)) …  // not seen yet
//     Start(TutorialUpdateDao::Using(TutorialType::GiftButton, true, 0));
#pragma once

#include "platform/scene/task.h"

// What a tutorial explains. Tutorials with "per title" are stored with the title's id, all others with 0.
enum TutorialType {
    FirstLaunchApp = 1,       // the choice of a first story, for new readers
    FooterHomeButton,         // not used
    FooterTitleListButton,    // the home's tab with free stories
    TitleListSceneFirstTime,  // not used
    StoryDetailPopupFirstTime,
    TitleSceneFirstTime,     // per title
    TitleSceneBanner,        // per title
    TitleSceneSpinOff,       // the tags for searching a title's other stories
    PurchasePopupFirstTime,  // the shop
    FooterVipButton,         // the button for the reader's room
    DailyFreePopupFirstTime,
    DailyFreePopupFirstHeartChange,      // meeting the next character for hearts
    SelectPay,                           // answers in a story that cost hearts
    StoryDetailPopupPlayLimitFirstTime,  // a story whose next chapter is open
    StoryDetailPopupPlayLimitReadAfter,  // a story whose next chapter opens later
    TitleSceneSelectChara,               // not used
    UnlimitedTicketFirstTime,            // tickets in the shop
    UseUnlimitedTicketFirstTime,         // the countdown of a ticket
    UnlimitedTicketListFirstTime,
    TitleSceneRegistTitle,    // the star that marks favourite titles
    BookshelfSceneFirstTime,  // not used
    SelectPayScore,           // how paid answers change the score
    MissionFirstTime,
    MyRoomFirstTime,
    MyRoomGachaFirstTime,  // the list of events
    ReadingStory,          // the bookshelf, for a story that the reader has begun
    BirthdayRegistration,
    DailyFreeIcon,
    MyRoomTouchTutorial = 30,
    MyRoomStoryTutorial,
    GiftButton,
    FirstStoryPlay,  // the menu of a story, for new readers
    MyRoomFavoriteTutorial,
};

namespace TutorialUpdateDao {

// Tells the server whether the reader has seen a tutorial. If the call fails, they will see it again.
Task<> Using(TutorialType tutorialId, bool isShow, int titleId);
int DisplayFlag();  // the server's reply to Using; 0: the tutorial must still be shown

}  // namespace TutorialUpdateDao
