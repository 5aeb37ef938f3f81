// What the server last said of the reader's room: MyRoom().level, MyRoom().CommentList(). Nothing of it is
// kept on the device. Main thread only.
#pragma once

#include "platform/device/countdown.h"
#include "state/user/my_room_records.h"

struct MyRoomDao {
    static constexpr int MYROOM_STATUS_PLAYING = 0;

    // Takes what a reply says of the room. Entries that can't be read are logged and left out.
    static void CheckCommonUserData(const Json::Value& data);

    // The character who lives there
    int charaId = 0;
    int titleId = 0;
    int dressId = 0;
    int favoriteFlag = 0;  // 1: a favourite of the reader's
    std::vector<CharaImageListDto> charaImageList;
    int firstFlag = 0;  // 1: the reader hasn't been there yet, and is welcomed with a story
    int gstoryId = 0;   // that story

    // Affection
    int level = 0;
    int levelMax = 0;
    int scoreNow = 0;  // within the level
    int scoreMax = 0;
    int noticeFlag = 0;                            // 1: the level went up, and the reader hasn't been told
    std::vector<std::string> releaseCategoryList;  // what came with the level, by kinds
    int releaseGstoryId = 0;                       // the story that did; 0 for none
    int storyNewFlag = 0;                          // 1: the character has more stories than before
    bool IsHighest() const { return level == levelMax; }

    // Breaks
    int untilBreak = 0;  // touches
    int untilBreakMax = 0;
    int rewardRemainingCount = 0;            // videos that may still shorten one today
    std::chrono::seconds BreakLeft() const;  // goes on while the app sleeps; 0 when there is none
    bool IsOnBreak() const { return BreakLeft().count() > 0; }

    // What the room looks and sounds like
    std::string roomName;
    std::string bgFileName;
    std::string bgm;  // empty: the reader wants none, nor that of events
    std::vector<BannerListDto> bannerList;
    std::string BgFileName() const { return MasterDao::SetPathUrl(bgFileName); }

    // What is new
    int memoryNewFlag = 0;
    int closetNewFlag = 0;
    bool freeGachaFlag = false;  // an event can be played for nothing
    std::string freeGachaStartDate;
    int gachaPlayedFlag = 0;

    // A message of the character's, told as a story
    bool compelMessageFlag = false;
    int compelMessageId = 0;  // the story
    std::string compelMessagePopupTitle;
    std::string compelMessagePopupSentence;
    int compelMessageMemoryFlag = 0;
    int othersCompelMessageFlag = 0;  // 1: somebody else has one

    int myRoomStatus = MYROOM_STATUS_PLAYING;

    // What the character can say at this hour, in the server's order.
    const std::vector<CommentListDto>& CommentList() const;

private:
    Countdown break_;
    std::vector<CommentListDto> commentList_;
    mutable std::vector<CommentListDto> nowCommentList_;
    mutable std::string checkTime_;  // the minute that they fit; empty: look again
};

const MyRoomDao& MyRoom();
MyRoomDao& EditMyRoom();  // for tests
