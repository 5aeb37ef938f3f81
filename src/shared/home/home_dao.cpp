/*
 * Keeps the data of the home screen and updates it from server replies. homeDataDao() wraps a
 * reply in a reader and calls Read(), which goes through the keys and stores each value directly
 * in its member. The reader remembers errors, so steps with lasting effects ask reader.Ok() first.
 * Some values go elsewhere: notices and texts of the vote event to shared objects, and time sales
 * to the phone's local notifications.
 */
#include "shared/home/home_dao.h"

#include "core/device/adjust_settings.h"
#include "core/json/lenient_reader.h"
#include "platform/log.h"
#include "shared/home/numeric_keys.h"
#include "shared/home/vote_event_texts.h"
#include "shared/rewards/before_status.h"
#include "shell/header/home_notices.h"
#include "shell/texts/message.h"
#include "state/user/local_push_helper.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

using Json::Rule;

namespace {

ReaderState<HomeDao> home;

// Reads a list. A null value empties it. If the key is missing, `mayStay` decides whether the old list stays.
template <class Dto>
void ReadPresentList(HomeDataReader& reader, std::string_view key, std::vector<Dto>& list, bool mayStay) {
    if (reader.Read(key, list)) return;
    const bool isThere = reader.Has(key);
    // Clearing the list needs a reader without errors, so a damaged reply doesn't empty it in the
    // branch below.
    if (const auto field = reader.Nullable(key))
        field.Into(list);
    else if (reader.Ok() && (isThere || !mayStay))
        list.clear();
}

struct TimeSale : Json::Record {
    std::optional<std::string> name = Nullable("name", AsText);
    std::optional<int> pushTime = Nullable("push_time");  // seconds from now
};

// Schedules a notification for the last day of each sale. Cancels it if the server sends no name or time.
void ReserveTimeSaleNotices(Json::Reader& reader) {
    Json::Object sales;
    reader.Nullable("install_type_time_sale_data", Rule::OrBlank).Into(sales);
    // The key is the sale's id. It is also the id of the notification, so a later reply can
    // replace or cancel the one for the same sale.
    ForEachNumericKey(sales, reader, [&](int id, const Json::Value& value) {
        TimeSale sale;
        Json::FieldBase(reader, "install_type_time_sale_data", &value, Rule::Usual).Into(sale);
        // Leaves before anything is scheduled or cancelled, because after an error the sale may be
        // only partly read.
        if (!reader.Ok()) return;
        // Cancelling doesn't depend on the reader's push setting, only scheduling does. With the
        // setting off, a complete sale changes nothing.
        if (!sale.name || !sale.pushTime) {
            LocalPushHelper::CancelLocalPush(LocalPushHelper::InstallTimeSale, id);
        } else if (User().pushFlag(0)) {
            LocalPushHelper::ReserveLocalPush(fmt::format(Message::LocalPushInstallTimeSale, *sale.name),
                                              *sale.pushTime, LocalPushHelper::InstallTimeSale, id);
        }
    });
}

}  // namespace

const HomeDao& HomeData() { return *home; }
HomeDao& EditHomeData() { return *home; }

void ReadStoryCaptions(Json::Reader& reader, std::string_view key) {
    Json::Object captions;
    reader.Nullable(key, Rule::OrBlank).Into(captions);
    // Captions go to the shared home data, whichever reply they came with, and only if nothing in
    // that reply has failed so far.
    if (reader.Ok()) EditHomeData().SetGstoryCaptionList(captions);
}

void ReportBeginnerMissions(Json::Reader& reader, bool withNull) {
    // The keys are looked up exactly as written, odd spelling included, so they have to match the
    // reply.
    const std::pair<const char*, void (*)()> missions[] = {
        {"challenge_clear_flag_exchenge", AdjustSettings::TrackEventBeginnerMissonExchange},
        {"challenge_clear_flag_special", AdjustSettings::TrackEventBeginnerMissoSpecialStory},
        {"challenge_clear_flag_story", AdjustSettings::TrackEventBeginnerMissonStory},
    };
    for (const auto& [key, track] : missions)
        if (withNull ? reader.Has(key) : static_cast<bool>(reader.Nullable(key))) track();
}

void HomeDao::homeDataDao(const Json::Value& from) {
    if (!from.is_object()) return;
    HomeDataReader reader(from, "home");
    Read(reader);
    // Nothing is rolled back: values that were stored before the error stay.
    if (!reader.Ok()) Log::Error("ホーム画面データ取得失敗（インターフェースが異なる）: {}", reader.Error());
}

void HomeDao::Read(HomeDataReader& reader) {
    HomeLists::Read(reader, "m_announce_banner_list");
    ReadRecords(reader, "startup_popup_list", mStartupPopupDao);
    reader.Nullable("now_data_timestamp").Into(nowTimeStamp);
    ReadStoryCaptions(reader, "home_caption_list");
    reader.Nullable("vote_event", Rule::OrBlank).Into(mVoteEventDto);
    // Reads the same key a second time, because the texts inside the event go to a shared object
    // and not into `mVoteEventDto`.
    if (Json::Reader event = reader.ReaderFor("vote_event", Rule::IfFits))
        event.Nullable("text_info", Rule::OrBlank).Into(*voteEventTexts);
    reader.Nullable("dailyfree_button_image", Rule::AsText).Into(dailyfreeButtonImage);
    reader.Nullable("notification_button_image", Rule::AsText).Into(notificationButtonImage);
    reader.Nullable("time_sale_button_image", Rule::AsText).Into(timeSaleButtonImage);
    // The set of action types is derived from this list, so it is rebuilt whenever a new list has
    // been read.
    if (reader.Read("notification_popup_list", notificationList)) CreateActionTypeList();
    reader.Nullable("birthday_coupon_info").Into(birthdayCouponList);
    ReadLoginBonuses(reader);
    ReadDailyFree(reader);
    reader.Nullable("favorite_title_popup_flag").Into(isFavoriteTitlePopUpFlag);
    ReadChallenge(reader);
    reader.Nullable("default_tab_type").Into(defaultTabType);
    reader.Nullable("tesuser_tab_type").Into(tesuserTabType);
    reader.Nullable("campaign_latest_date", Rule::AsText).Into(homeNotices->CampaignLatestDate);
    reader.Nullable("sale_time_limit", Rule::AsText).Into(timeSaleLimit);
    reader.Nullable("sale_time_limit_now", Rule::AsText).Into(timeSaleLimitNow);
    // Needs both times from the two lines above. A reply without a limit leaves the running
    // countdown alone.
    if (reader.Has("sale_time_limit")) timeSaleCountdown = Countdown(timeSaleLimitNow, timeSaleLimit);
    ReserveTimeSaleNotices(reader);
    // Drops the old notice first, so that a reply without `notice_data` doesn't leave it in place.
    // After an error it stays.
    if (reader.Ok()) scoreNoticeListDto.reset();
    reader.Nullable("notice_data", Rule::OrBlank).Into(scoreNoticeListDto);
    reader.Nullable("bonus_popup_display_gacha_id").Into(bonusPopupDisplayGachaId);
    reader.Nullable("beginner_set_popup_url", Rule::OrBlank).Into(beginnerSetDto);
    reader.Nullable("subscription_popup_url", Rule::AsText).Into(subscriptionPopupUrl);
}

void HomeDao::ReadLoginBonuses(HomeDataReader& reader) {
    // The first two lists survive a reply that doesn't mention them. The three lists with `false`
    // below are emptied by such a reply.
    ReadPresentList(reader, "login_bonus", loginBonusList, true);
    ReadPresentList(reader, "continue_login_bonus", continueLoginBonusList, true);
    reader.Nullable("login_bonus_images").Into(loginBonusImagesDto);
    ReadPresentList(reader, "login_bonus_sales", loginBonusSalesList, false);
    ReadPresentList(reader, "comeback_bonus", comeBackBonusList, false);
    ReadPresentList(reader, "beginner_bonus", beginnerLoginBonusList, false);
    std::optional<BeforeStatusDto> before;
    reader.Nullable("before_status").Into(before);
    // Comes last, so TodaysGain() is called when the bonus lists of this reply are in place.
    if (before) before->AddGain(TodaysGain());
}

void HomeDao::ReadDailyFree(Json::Reader& reader) {
    const auto field = reader.Nullable("daily_free");
    // A reply without this field leaves both `dailyFree` and `isFirstFrag` as they were.
    if (!field) return;
    field.Into(dailyFree);
    if (!reader.Ok()) return;
    // The set holds the ids of the entries whose first flag is set. It is rebuilt from nothing, so
    // ids from an earlier reply don't remain, and it stays empty if there is no `dailyFree`.
    isFirstFrag.clear();
    if (!dailyFree) return;
    for (const DailyFreeListDto& entry : dailyFree->dailyFreeList)
        if (entry.isFirstFlag) isFirstFrag.insert(entry.dailyFreeId);
}

void HomeDao::ReadChallenge(Json::Reader& reader) {
    reader.Nullable("challenge_start_date", Rule::AsText).Into(homeNotices->ChallengeStartDate);
    reader.Nullable("challenge_clear_count").Into(challengeClearCount);
    ReportBeginnerMissions(reader, false);
}

std::vector<NotificationDto> HomeDao::NotificationListActionType(int actionType) {
    std::vector<NotificationDto> found;
    for (const NotificationDto& notice : notificationList) {
        if (notice.actionType != actionType) continue;
        found.push_back(notice);
        // A side effect of the search: the time of the last match is kept. For notices of the
        // types 3, 5, 3, a call with 3 returns the first and the third and keeps the time of the
        // third. Without a match the old time stays.
        notificationGetTime = notice.getTime;
    }
    return found;
}

void HomeDao::RemoveActionType(int actionType) {
    std::erase_if(notificationList, [&](const auto& notice) { return notice.actionType == actionType; });
    // Without this, the set would still contain the type that has just been removed.
    CreateActionTypeList();
}

void HomeDao::CreateActionTypeList() {
    // Starts a new set even if there are no notices, so after this call the set exists and may be
    // empty, which differs from not having one yet.
    actionTypeList.emplace();
    for (const NotificationDto& notice : notificationList) actionTypeList->insert(notice.actionType);
}

const std::string* HomeDao::GetStoryCaption(int gstoryId) const {
    const auto found = captions_.find(gstoryId);
    // The pointer leads into `captions_` and is valid only as long as that entry exists. Null
    // means that the story has no caption.
    return found == captions_.end() ? nullptr : &found->second;
}

void HomeDao::SetGstoryCaptionList(const Json::Value& captions) {
    if (!captions.is_object()) return;
    Json::Reader reader(captions, "captions");
    ForEachNumericKey(captions.get_object(), reader, [this](int gstoryId, const Json::Value& caption) {
        // emplace() doesn't overwrite: if story 12 already has a caption, a later one for 12 is
        // ignored. Captions from several replies therefore add up.
        captions_.emplace(gstoryId, Json::To<std::string>(caption));
    });
}
