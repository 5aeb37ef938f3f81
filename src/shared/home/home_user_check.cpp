// Calls that the home makes after it has opened: for news since its data was loaded, and to mark
// notifications as read.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "platform/log.h"
#include "shared/home/home_dao.h"
#include "shared/home/numeric_keys.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"

using Json::Rule;

namespace {

using namespace LocalPushHelper;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

struct ChallengePush : Json::Record {
    std::optional<int> pushTimeWeek = Nullable("push_time_week");  // seconds from now; null for none
    std::optional<int> pushTimeDay = Nullable("push_time_day");
};
struct NewStoryNoticePushInfoDto : Json::Record {
    // Seconds from now: Announce adds it to the current time.
    int pushTime = Needed("push_time");
    std::string charaName = Needed("chara_name", NotNull);
    int storyId = Needed("m_gstory_id");
};
struct BookmarkPushInfoDto : Json::Record {
    int pushTime = Needed("push_time");
    std::string storyName = Needed("story_name", NotNull);
    int storyId = Needed("m_gstory_id");
    std::string message = Needed("sub_name", NotNull);
};

// Without a time, the reminder is cancelled even if the user's push flag is off. The flag only
// decides whether a new one is reserved. Type and id together tell the reminders of different
// challenges apart.
void Remind(const char* message, std::optional<int> seconds, LOCALPUSH_TYPE type, int challengeId) {
    if (!seconds)
        CancelLocalPush(type, challengeId);
    else if (User().pushFlag(0))
        ReserveLocalPush(message, *seconds, type, challengeId);
}

void ReadChallenge(Json::Reader& home) {
    HomeNotices& notices = homeNotices;
    home.Nullable("challenge_start_date", Rule::AsText).Into(notices.ChallengeStartDate);
    // Unlike the start date, a missing end date clears the old one, so the end of an earlier
    // challenge can't linger.
    notices.ChallengeEndDate = home.Nullable("challenge_end_date", Rule::AsText).Or(std::string());
    home.Nullable("challenge_now_date", Rule::AsText).Into(notices.ChallengeNowDate);
    Json::Object challenges;
    home.Nullable("challenge_push_info", Rule::OrBlank).Into(challenges);
    // The keys are challenge ids. With the push flag on, {"12": {"push_time_week": 86400,
    // "push_time_day": null}} reserves the week reminder of challenge 12 in one day and cancels
    // its day reminder.
    ForEachNumericKey(challenges, home, [&home](int id, const Json::Value& value) {
        ChallengePush push;
        Json::FieldBase(home, "challenge_push_info", &value, Rule::Usual).Into(push);
        // Stop here after an invalid value: its empty times would otherwise cancel reminders that
        // are still wanted.
        if (!home.Ok()) return;
        Remind(Message::LocalPushInstallChallengeWeek, push.pushTimeWeek, InstallChallengeWeek, id);
        Remind(Message::LocalPushInstallChallengeDay, push.pushTimeDay, InstallChallengeDay, id);
    });
    // The count is kept in HomeData() and in the session data. Both are written together, and only
    // if the reply has the count, so that they don't drift apart.
    if (const auto cleared = home.Nullable("challenge_clear_count")) {
        cleared.Into(EditHomeData().challengeClearCount);
        SessionData::Set(SessionDataKey::FOOTER_CHALLENGE_CLEAR_COUNT, HomeData().challengeClearCount);
    }
    ReportBeginnerMissions(home);
}

// Reads a flag, which is 1 if it is on. If the reply doesn't contain `key`, `isOn` keeps its value.
void ReadMark(Json::Reader& from, const char* key, bool& isOn) {
    // Starting from the current flag is what preserves it: true becomes 1, and stays 1 if the key
    // is missing. A value other than 1, such as 0 or 2, turns the flag off.
    int mark = isOn;
    from.Nullable(key).Into(mark);
    isOn = mark == 1;
}

// Each kind of message has a flag and an id, which go to different places: the flags to
// homeNotices, the ids to HomeData().
void ReadMessages(Json::Reader messages) {
    HomeNotices& notices = homeNotices;
    HomeDao& home = EditHomeData();
    ReadMark(messages, "his_birthday_flag", notices.HisBdMessageFlag);
    messages.Nullable("his_birthday_id").Into(home.hisBirthdayId);
    ReadMark(messages, "your_birthday_flag", notices.YourBdMessageFlag);
    messages.Nullable("your_birthday_id").Into(home.yourBirthdayId);
    ReadMark(messages, "normal_play_flag", notices.NormalMessageFlag);
    messages.Nullable("normal_message_id").Into(home.normalMessageId);
}

// Nothing is returned or checked here. Values are stored as they are read, so those before an
// error stay.
void ReadHome(Json::Reader& reader) {
    HomeNotices& notices = homeNotices;
    HomeDao& home = EditHomeData();
    reader.Nullable("now_data_timestamp").Into(home.nowTimeStamp);
    ReadChallenge(reader);
    reader.Nullable("campaign_latest_date", Rule::AsText).Into(notices.CampaignLatestDate);
    reader.Nullable("free_gacha_flag", Rule::AsFlag).Into(notices.FreeGachaFlag);
    reader.Nullable("free_gacha_start_date", Rule::AsText).Into(home.freeGachaStartDate);
    ReadMessages(reader.ReaderFor("compel_message_info", Rule::IfFits));
    ReadMark(reader, "profile_image_badge_flag", notices.ProfileImageBadgeFlag);
    ReadMark(reader, "profile_image_balloon_flag", home.profileImageBallonFlag);
}

// True if a notification may be scheduled: there was none yet, or the last one was shown and `isHeldUp` is
// false.
bool IsDue(const char* dateKey, DateTime now, bool isHeldUp) {
    // The stored date is when the last notification is due, not when it was reserved. One reserved
    // at 10:00 with a push time of 3600 stores 11:00, so at 10:30 the answer is false and at 11:01
    // it depends on `isHeldUp`. Without a readable date, `isHeldUp` doesn't matter.
    const auto last = Dates::Parse(GetData(dateKey));
    return !last || (now > *last && !isHeldUp);
}

// Used when no new notification is due: a pending one needn't advertise a story that the reader
// owns by now. The type is enough to cancel it, because Announce reserves without an id.
void CancelIfBought(int storyId, LOCALPUSH_TYPE type) {
    if (User().isGstoryPurchase(storyId)) CancelLocalPush(type);
}

// Reserving and storing the date belong together. Without the date, IsDue would allow another
// notification at the next check.
void Announce(const std::string& message, int pushTime, LOCALPUSH_TYPE type, const char* dateKey,
              DateTime now) {
    ReserveLocalPush(message, pushTime, type);
    SetData(dateKey, Dates::Text(now + std::chrono::seconds(pushTime)));
}

void AnnounceFavorite(const NewStoryNoticePushInfoDto& info, DateTime now) {
    using namespace PrefsDataKey;
    // Don't schedule another notification until the home screen has shown its popup about new stories. The
    // popup is due on the stored date, and deletes the date when it opens. The older home screen has no such
    // popup, so only the date counts there.
    const auto shown = Dates::Parse(GetData(SHOW_DATE_FAVORITE_NEW_STORY_POPUP));
    // If the stored date is 10 May, 9 May is held up on both home screens. 11 May is held up only
    // where IsNewHomeNext() is true, until the popup has deleted the date.
    const bool isHeldUp = shown && (now < *shown || MasterDao::IsNewHomeNext());
    if (!IsDue(PUSH_DATE_FAVORITE_NEW_STORY, now, isHeldUp))
        return CancelIfBought(info.storyId, FavoriteStoryNewNotice);
    // Leave before any date is stored, so that a reader who turns notifications on later doesn't
    // have to wait for one that was never reserved.
    if (!User().pushFlag(0)) return;
    Announce(fmt::format(Message::LocalPushFavoriteCharaNewStory, info.charaName), info.pushTime,
             FavoriteStoryNewNotice, PUSH_DATE_FAVORITE_NEW_STORY, now);
    // Rounding down to the day makes the popup due from the start of that day: 3 May 15:20 gives
    // 10 May 00:00.
    const DateTime nextWeek = std::chrono::floor<std::chrono::days>(now + std::chrono::days(7));
    SetData(SHOW_DATE_FAVORITE_NEW_STORY_POPUP, Dates::Text(nextWeek));
}

void AnnounceSale(const BookmarkPushInfoDto& info, DateTime now) {
    using PrefsDataKey::PUSH_DATE_BOOKMARK_SALE;
    // Sales have no popup to wait for, so only the stored date can hold them up.
    if (!IsDue(PUSH_DATE_BOOKMARK_SALE, now, false)) return CancelIfBought(info.storyId, BookmarkStorySale);
    if (!User().pushFlag(0)) return;
    Announce(fmt::format(Message::LocalPushBookmarkStorySale, info.storyName, info.message), info.pushTime,
             BookmarkStorySale, PUSH_DATE_BOOKMARK_SALE, now);
}

void ReadNotices(Json::Reader& reply) {
    reply.Nullable("bookshelf_new_list", Rule::IfFits | Rule::OrBlank)
        .Into(EditHomeData().newStoryNoticeInfoList);
    // Both announcements use this one time, so their stored dates are comparable. Dates::Now()
    // steps in if the user data has no readable date.
    const DateTime now = Dates::Parse(User().nowDateTime).value_or(Dates::Now());
    std::optional<NewStoryNoticePushInfoDto> favorite;
    reply.Nullable("favorite_new_push_info", Rule::IfFits).Into(favorite);
    // Check the reader as well as the record, because a record with an invalid value must not lead
    // to a notification.
    if (favorite && reply.Ok()) AnnounceFavorite(*favorite, now);
    std::optional<BookmarkPushInfoDto> sale;
    reply.Nullable("bookmark_push_info", Rule::IfFits).Into(sale);
    if (sale && reply.Ok()) AnnounceSale(*sale, now);
}

}  // namespace

// A missing reply, or one that isn't an object, ends the call before anything changes. A later
// error also gives false, but values and notifications handled before it remain.
Task<bool> HomeDao::UsingBackUser() {
    const Json::Tree data = co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_HOME_USER_CHECK);
    if (!data || !data->is_object()) co_return false;
    Json::Reader reply(*data, "home user check");
    if (Json::Reader home = reply.ReaderFor("home", Rule::IfFits)) ReadHome(home);
    ReadNotices(reply);
    if (!reply.Ok()) Log::Error("ホーム画面裏データ取得失敗（インターフェースが異なる）: {}", reply.Error());
    co_return reply.Ok();
}

// Sends the ids of all notifications of the type in one call: ids 7 and 9 go out as [7, 9].
// Collecting them also updates notificationGetTime, even if the call then fails.
Task<bool> HomeDao::OpenNotification(int actionType) {
    Json::Array popups;
    for (const NotificationDto& notice : EditHomeData().NotificationListActionType(actionType))
        popups.emplace_back(notice.popupId);
    if (popups.empty()) co_return false;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_POST_NOTIFICATION,
                                                           {{"m_notification_popup_id", std::move(popups)}});
    if (!data) co_return false;
    // Remove them only after the server has answered. If the call fails they stay in the list, and
    // the next attempt can send them again.
    EditHomeData().RemoveActionType(actionType);
    co_return true;
}
