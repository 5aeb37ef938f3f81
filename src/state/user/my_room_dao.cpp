/*
 * Copies the "myroom_data" section of replies into one shared room record and picks the sentences
 * that the character can say now. CheckCommonUserData fills the record with the help of the Take
 * functions and drops the cached selection of sentences. CommentList makes that selection again
 * when it is next called, and also whenever the minute has changed since.
 */
#include "state/user/my_room_dao.h"

#include <sstream>

#include "core/json/lenient_reader.h"
#include "platform/device/date_time.h"
#include "platform/log.h"
#include "state/user/reader_state.h"

using Json::Rule;

namespace {

ReaderState<MyRoomDao> myRoom;

constexpr std::size_t kMinute = 5;  // length of a time without seconds, such as "09:30"

void TakeCharacter(Json::Reader& info, MyRoomDao& room) {
    info.Nullable("m_title_id").Into(room.titleId);
    info.Nullable("m_chara_id").Into(room.charaId);
    info.Nullable("m_myroom_chara_dress_id").Into(room.dressId);
    info.Nullable("level").Into(room.level);
    info.Nullable("level_max").Into(room.levelMax);
    info.Nullable("score_now").Into(room.scoreNow);
    info.Nullable("score_max").Into(room.scoreMax);
    info.Nullable("favorite_flag").Into(room.favoriteFlag);
    info.Nullable("until_the_break").Into(room.untilBreak);
    info.Nullable("until_the_break_max").Into(room.untilBreakMax);
    info.Nullable("bg_file_name").Into(room.bgFileName);
    info.Nullable("bgm").Into(room.bgm);
    info.Nullable("room_name").Into(room.roomName);
}

void TakeNews(Json::Reader& info, MyRoomDao& room) {
    info.Nullable("notice_flag").Into(room.noticeFlag);
    // Unlike for other fields, null deletes the old value.
    if (info.Has("release_category_list")) room.releaseCategoryList.clear();
    info.Nullable("release_category_list", Rule::IfFits).Into(room.releaseCategoryList);
    info.Nullable("release_gstory_id").Into(room.releaseGstoryId);
    info.Nullable("memory_new_flag").Into(room.memoryNewFlag);
    info.Nullable("closet_new_flag").Into(room.closetNewFlag);
    info.Nullable("first_flag").Into(room.firstFlag);
    info.Nullable("first_gstory_id").Into(room.gstoryId);
    info.Nullable("story_new_flag").Into(room.storyNewFlag);
    info.Nullable("compel_message_flag", Rule::AsFlag).Into(room.compelMessageFlag);
    info.Nullable("compel_message_id").Into(room.compelMessageId);
    info.Nullable("compel_message_popup_title").Into(room.compelMessagePopupTitle);
    info.Nullable("compel_message_popup_sentence").Into(room.compelMessagePopupSentence);
    info.Nullable("compel_message_memory_flag").Into(room.compelMessageMemoryFlag);
    info.Nullable("reward_remaining_count").Into(room.rewardRemainingCount);
}

void TakeFlags(Json::Reader& section, MyRoomDao& room) {
    section.Nullable("myroom_status").Into(room.myRoomStatus);
    section.Nullable("free_gacha_flag", Rule::AsFlag).Into(room.freeGachaFlag);
    section.Nullable("free_gacha_start_date").Into(room.freeGachaStartDate);
    section.Nullable("gacha_played_flag").Into(room.gachaPlayedFlag);
    section.Nullable("others_compel_message_flag").Into(room.othersCompelMessageFlag);
}

}  // namespace

const MyRoomDao& MyRoom() { return myRoom; }
MyRoomDao& EditMyRoom() { return myRoom; }

void MyRoomDao::CheckCommonUserData(const Json::Value& data) {
    MyRoomDao& room = EditMyRoom();
    // Comes before the early return, so that CommentList selects again after each reply, even
    // within the same minute. Otherwise it could go on returning sentences that commentList_ no
    // longer contains.
    room.checkTime_.clear();
    const Json::Object* parts = data.if_object();
    const Json::Value* found = parts ? parts->if_contains("myroom_data") : nullptr;
    // Without a room section, the values of the earlier reply stay.
    if (!found) return;
    Json::LenientReader section(*found, "myroom_data");
    Json::Reader info = section.ReaderFor("chara_info", Rule::IfFits);
    TakeCharacter(info, room);
    // Read into an optional first, so that a reply without a limit doesn't disturb a break that is
    // already counting down.
    std::optional<std::string> limitTime;
    info.Nullable("limit_time").Into(limitTime);
    if (limitTime) room.breakCountdown_ = Countdown(Dates::ParseDuration(*limitTime));
    TakeNews(info, room);
    section.Read("chara_image_list", room.charaImageList);
    section.Read("comment_list", room.commentList_);
    section.Read("banner_list", room.bannerList);
    TakeFlags(section, room);
    // What was read before an error stays in the room; nothing is rolled back.
    if (!section.Ok()) Log::Error("The room of a reply can't be read: {}", section.Error());
}

// Compares the times as text, which works because hours and minutes have two digits each. From
// "22:00:00" to "02:00:00", the start is greater than the end, so the last test applies: "23:30"
// and "01:59" pass; "22:00", "02:00" and "12:00" don't.
bool CommentListDto::CanBeSaidAt(std::string_view minute) const {
    const auto start = std::string_view(startTime).substr(0, kMinute),
               end = std::string_view(endTime).substr(0, kMinute);
    // Equal minutes mean the whole day. Without this line, the sentence would fit a single minute
    // only.
    if (start == end) return true;
    return start < end ? start <= minute && minute <= end : minute > start || minute < end;
}

// SecondsLeft is negative without a countdown and after its end; both become 0 here.
std::chrono::seconds MyRoomDao::BreakLeft() const {
    return std::chrono::seconds(std::max<std::int64_t>(0, breakCountdown_.SecondsLeft()));
}

// Refreshes its cache although it is const, so a reference that a caller keeps can show other
// sentences after a later call.
const std::vector<CommentListDto>& MyRoomDao::CommentList() const {
    // Hour and minute with leading zeros, the form that CanBeSaidAt compares. The text is never
    // empty, so it can't match a cleared checkTime_.
    const std::string now = Dates::Format("{2:02}:{3:02}", Dates::Now());
    if (now == checkTime_) return nowCommentList_;
    checkTime_ = now;
    nowCommentList_.clear();
    std::ranges::copy_if(commentList_, std::back_inserter(nowCommentList_),
                         [&](const CommentListDto& comment) { return comment.CanBeSaidAt(now); });
    return nowCommentList_;
}
