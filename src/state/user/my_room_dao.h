// The data of "my room" from the server's last replies: MyRoom().level, MyRoom().CommentList(). It isn't
// stored on the device. Main thread only.
#pragma once

#include "platform/device/countdown.h"
#include "state/user/my_room_records.h"

struct MyRoomDao {
    static constexpr int MYROOM_STATUS_PLAYING = 0;  // value of myRoomStatus: the room is in use

    // Reads the room's data from a reply. Invalid entries are logged and left out.
    static void CheckCommonUserData(const Json::Value& data);

    // The character in the room
    int charaId = 0;
    int titleId = 0;
    int dressId = 0;
    int favoriteFlag = 0;
    std::vector<CharaImageListDto> charaImageList;
    int firstFlag = 0;  // 1: the reader hasn't visited the room yet, and gets a welcome story
    int gstoryId = 0;   // the welcome story

    // The character's affection for the reader
    int level = 0;
    int levelMax = 0;
    int scoreNow = 0;                              // points within the current level
    int scoreMax = 0;                              // points needed for the next level
    int noticeFlag = 0;                            // 1: the reader hasn't been told about the new level
    std::vector<std::string> releaseCategoryList;  // categories of what the new level has unlocked
    int releaseGstoryId = 0;                       // the story that the new level has unlocked; 0: none
    int storyNewFlag = 0;                          // 1: the character has got another story
    bool IsAtHighestLevel() const { return level == levelMax; }

    // Breaks: after some touches, the character rests
    int untilBreak = 0;                      // touches until the next break
    int untilBreakMax = 0;                   // touches between two breaks
    int rewardRemainingCount = 0;            // videos that can still shorten breaks today
    std::chrono::seconds BreakLeft() const;  // how long the character still rests; 0: no break
    bool IsOnBreak() const { return BreakLeft().count() > 0; }

    // Appearance and music
    std::string roomName;
    std::string bgFileName;
    std::string bgm;  // file of the music; empty: no music, not even for events
    std::vector<BannerListDto> bannerList;
    std::string BgFileName() const { return MasterDao::SetPathUrl(bgFileName); }

    // News
    int memoryNewFlag = 0;
    int closetNewFlag = 0;
    bool freeGachaFlag = false;
    std::string freeGachaStartDate;
    int gachaPlayedFlag = 0;  // not used

    // A message from the character, told as a story
    bool compelMessageFlag = false;
    int compelMessageId = 0;  // id of the story with the message
    std::string compelMessagePopupTitle;
    std::string compelMessagePopupSentence;
    int compelMessageMemoryFlag = 0;  // not used
    int othersCompelMessageFlag = 0;  // 1: another character has a message

    int myRoomStatus = MYROOM_STATUS_PLAYING;  // not used

    // What the character can say at the current time, in the server's order.
    const std::vector<CommentListDto>& CommentList() const;

private:
    Countdown breakCountdown_;
    std::vector<CommentListDto> commentList_;
    mutable std::vector<CommentListDto> nowCommentList_;
    mutable std::string checkTime_;  // the minute for which nowCommentList_ is valid; empty: not valid
};

const MyRoomDao& MyRoom();
MyRoomDao& EditMyRoom();
