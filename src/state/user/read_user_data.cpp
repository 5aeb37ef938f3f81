// Reads the common user data of replies. The keys are read in a fixed order, because some values affect later
// ones.
#include "core/device/adjust_settings.h"
#include "core/storage/session_data.h"
#include "platform/log.h"
#include "state/user/local_push_helper.h"
#include "state/user/reader_events.h"
#include "state/user/reader_state.h"
#include "state/user/server_clock.h"
#include "state/user/ticket_time.h"
#include "state/user/user_dao.h"

using Json::Rule;

namespace {

// Kept apart from UserDao: TakeStoryNews fills it, and ChallengeClearDao gives access to it.
ReaderState<std::vector<ChallengeClearDto>> clearedChallenges;

// For how many months one plan has run. TakeSubscriptions sorts the entries by their type.
struct PlanMonthsDto : Json::Record {
    std::string itemId = Needed("m_item_id", AsText);
    int count = Needed("count");
    int subscribeType = Needed("subscribe_type");  // 1: the normal plan, 2: a custom plan
};

struct LocalPushDto : Json::Record {
    int id = Needed("m_local_push_id");
    // 1: an earlier notification with this id is cancelled before this one is scheduled.
    int updateFlag = Optional("update_flag");
    std::string text = Needed("text", AsText);
    int time = Needed("push_time");  // seconds until the notification
};

struct LocalPushCancelDto : Json::Record {
    int id = Needed("m_local_push_id");
};

// The story to continue. Its values are needed together, so that the three latestContinue fields
// of UserDao are replaced as a group and describe the same story.
struct ContinueStoryDto : Json::Record {
    int gstoryId = Needed("m_gstory_id");
    int scenarioId = Needed("m_scenario_id");
    std::string storyName = Needed("story_name", AsText);
};

void TakeProfile(Json::Reader& data, UserDao& user) {
    data.Optional("last_name").Into(user.lastName);
    data.Optional("first_name").Into(user.firstName);
    data.Optional("nickname").Into(user.nickName);
    data.Optional("birthday").Into(user.birthDay);
    data.Optional("free_point").Into(user.freePoint);
    data.Optional("charge_point").Into(user.chargePoint);
    data.Optional("sale_flag").Into(user.saleFlag);
    data.Optional("heart").Into(user.freeHeart);
    data.Optional("charge_heart").Into(user.chargeHeart);
}

// Changes the flag of the entry that `isSame` finds, or adds a new entry.
template <class Dto, class Test>
void Update(std::vector<Dto>& list, const Dto& update, int Dto::*flag, Test isSame) {
    // The loop doesn't stop at the first hit, so duplicates in the list all get the new flag.
    bool known = false;
    for (Dto& entry : list) {
        if (!isSame(entry)) continue;
        // Only the flag is taken over; the other fields of a known entry stay as they are.
        entry.*flag = update.*flag;
        known = true;
    }
    // Waits until the loop is over, because adding to the vector inside it would invalidate its
    // iterators.
    if (!known) list.push_back(update);
}

// Takes the whole list first and the single update second. In the other order, a reply with both
// would overwrite the update with the list.
void TakeTutorials(Json::Reader& data, UserDao& user) {
    data.Optional("u_tutorial").Into(user.tutorialList);
    std::optional<UTutorialDto> update;
    data.Optional("u_tutorial_update", Rule::NotNull).Into(update);
    if (update) {
        // A tutorial is identified by title and tutorial id together, since neither is compared
        // alone.
        Update(user.tutorialList, *update, &UTutorialDto::displayFlag, [&](const UTutorialDto& tutorial) {
            return tutorial.titleId == update->titleId && tutorial.tutorialId == update->tutorialId;
        });
    }
    data.Optional("show_tutorial_title_list", Rule::OrBlank).Into(user.showTutorialTitleList);
}

void TakePurchases(Json::Reader& data, UserDao& user) {
    // Without this test, the loop would go through the titles of an earlier reply again whenever a
    // reply has none.
    if (data.Has("purchase_title_list")) {
        data.Optional("purchase_title_list").Into(user.purchaseTitleDic);
        for (const auto& title : user.purchaseTitleDic)
            user.purchaseTitleList.Add(Json::To<int>(title.key()));
    }
    // Read into a local list and then added one by one, so that stories from earlier replies stay
    // even if this reply names only new ones.
    std::vector<int> stories;
    data.Optional("purchase_gstory_list").Into(stories);
    for (const int story : stories) user.purchaseGstoryList.Add(story);
    // Comes after the purchases of the same reply, because the filter below asks whether a story
    // is purchased. The filter also runs if this key is missing, so a story bought just now leaves
    // the list of an earlier reply too.
    data.Optional("time_sale_list").Into(user.timeSaleGstoryList);
    // A purchased story is no longer on sale, even if the server doesn't say so.
    std::erase_if(user.timeSaleGstoryList,
                  [&](const UTimeSaleDto& sale) { return user.isGstoryPurchase(sale.gstoryId); });
}

void TakeSubscriptions(Json::Reader& data, UserDao& user) {
    data.Optional("enable_subscription").Into(user.enableSubscription);
    std::vector<PlanMonthsDto> plans;
    data.Optional("subscribe_continue_month_info").Into(plans);
    // Each plan goes into the common map, and by its type into one more place. An entry with type
    // 2 and count 3 sets both maps to 3; one with type 1 and count 5 sets the common map and the
    // normal plan's count. Plans that the reply doesn't name keep their counts.
    for (const PlanMonthsDto& plan : plans) {
        user.subscribeContinueMonthInfo[plan.itemId] = plan.count;
        if (plan.subscribeType == 1) user.normalSubscribeContinueCount = plan.count;
        if (plan.subscribeType == 2) user.customSubscribeContinueMonthInfo[plan.itemId] = plan.count;
    }
    // Membership::NormalPlanMonths uses this value while the new plans are off, and
    // normalSubscribeContinueCount when they are on.
    data.Optional("subscription_continued_months").Into(user.subscriptionContinuedMonths);
    data.Optional("new_subscription_continued_months").Into(user.newSubscriptionContinuedMonths);
    // Starts from the current state, as 1 or 0, so that a reply without the key changes nothing.
    // Only 1 makes the reader a member; a 2 would not.
    int member = user.isMember;
    data.Optional("is_member").Into(member);
    user.isMember = member == 1;
    data.Optional("member_story_ticket").Into(user.memberStoryTicket);
    data.Optional("idfv_difference_flag").Into(user.idfvDifferenceFlag);
}

// Overwrites the entries that the reply names and keeps the others: {"7": 1, "9": 4} and news of
// {"7": 3} give {"7": 3, "9": 4}. Entries are never removed here.
void Merge(Json::Reader& data, std::string_view key, Json::Object& map) {
    Json::Object news;
    data.Optional(key).Into(news);
    for (auto& [id, value] : news) map[id] = std::move(value);
}

// The maps are merged rather than replaced, so a reply can send just the titles and stories whose
// position has changed.
void TakeReadingPositions(Json::Reader& data, UserDao& user) {
    Merge(data, "title_continue", user.titleContinueScenarioList);
    Merge(data, "title_continue_gstory", user.titleContinueGstoryList);
    Merge(data, "gstory_continue", user.gstoryContinueScenarioList);
    Merge(data, "title_continue_name", user.titleContinueScenarioNameList);
    Merge(data, "title_favorite_list", user.titleFavoriteList);
    Merge(data, "title_continue_story_type", user.titleContinueStoryTypeList);
    Merge(data, "title_continue_chapter_story_type", user.titleContinueChapterStoryTypeList);
    Merge(data, "gstory_continue_chapter_story_type", user.gstoryContinueChapterStoryTypeList);
}

void TakeAllChoicesOffer(Json::Reader& data, UserDao& user) {
    // After an earlier error, a section that can't be found doesn't prove that the offer is gone,
    // so the stored flag isn't touched.
    if (!data.Ok()) return;
    constexpr SessionKey<bool> kOffered = SessionDataKey::EXCHANGE_ALL_CHOICE_FLAG;
    Json::Reader offer = data.ReaderFor("exchange_all_choice_info");
    // A missing section ends the offer. Ok is tested again because ReaderFor itself may have
    // failed, and then the flag must stay.
    if (!offer && data.Ok()) SessionData::Set(kOffered, false);
    offer.Nullable("m_gstory_id").Into(user.allChoiceMgstoryId);
    offer.Nullable("chapter_min_scenario_id").Into(user.chapterMinScenarioId);
    // The key alone means that there is an offer, whatever its value.
    if (offer.Nullable("is_exchange_all_choice_flag")) SessionData::Set(kOffered, true);
    offer.Nullable("all_choice_heart_number").Into(user.allChoiceHeartNumber);
}

void TakeResumePoint(Json::Reader& data, UserDao& user) {
    data.Optional("resume_story_type").Into(user.resumeStoryType);
    data.Optional("resume_chapter_story_type").Into(user.resumeChapterStoryType);
    data.Optional("now_datetime").Into(user.nowDateTime);
    // nowDateTime keeps the text of an earlier reply. Without the test for the key, a reply that
    // lacks it would set the server clock back: to 10:00 again, for example, although five minutes
    // have passed. A text that can't be parsed leaves the clock alone as well.
    const auto now = data.Has("now_datetime") ? Dates::Parse(user.nowDateTime) : std::nullopt;
    if (now) ServerClock::Set(*now);
    data.Optional("user_install_type").Into(user.userInstallType);
    data.Optional("free_point_invalid_date").Into(user.freePointInvalidDate);
    data.Optional("free_point_invalid_count").Into(user.freePointInvalidCount);
    data.Optional("free_heart_invalid_date").Into(user.freeHeartInvalidDate);
    data.Optional("free_heart_invalid_count").Into(user.freeHeartInvalidCount);
}

// Replaces the held ticket by the one in the reply. If the reply says that there is no ticket, `isOver`
// decides from the held ticket's status whether to remove it.
template <class Ticket, class Test>
void TakeTicket(Json::Reader& data, std::string_view key, std::optional<Ticket>& held, Test isOver) {
    // A reply that doesn't mention the ticket says nothing about it, so the held one stays.
    if (!data.Has(key)) return;
    std::optional<Ticket> ticket;
    data.Optional(key, Rule::IfFits).Into(ticket);
    // A ticket in the reply always wins. Without one, `ticket` is empty and the assignment removes
    // the held ticket, but only if nothing has failed to be read and `isOver` agrees. Otherwise an
    // unreadable ticket would look like a missing one.
    if (ticket || (data.Ok() && held && isOver(held->ticketUseStatus))) held = std::move(ticket);
}

void TakeTickets(Json::Reader& data, UserDao& user) {
    // A ticket in use outlives a reply that says there is none; with any other status it is
    // removed.
    TakeTicket(data, "unlimited_ticket_info", user.unlimitedTicketInfo,
               [](int status) { return status != kTicketInUse; });
    data.Optional("beginner_ticket_data", Rule::IfFits).Into(user.beginnerTicketData);
    // Stricter than for the unlimited ticket: the held one is removed only once its status says
    // that its time is over.
    TakeTicket(data, "used_beginner_ticket_data", user.usedBeginnerTicketData,
               [](int status) { return status == kTicketTimeOver; });
    data.Optional("beginner_ticket_valid_flag").Into(user.beginnerTicketValidFlag);
    // Must follow the tickets above, because it looks at the ones now held. The result can be
    // ignored, since CountdownOf stores the countdown. If the first screen to ask started it
    // instead, the ticket would seem to last longer by that delay.
    std::ignore = TicketTime::CurrentCountdown();  // starts the ticket's countdown
}

void TakeNotices(Json::Reader& data, UserDao& user) {
    data.Optional("present_latest_date").Into(user.presentLatestDate);
    data.Optional("coupon_latest_date").Into(user.couponLatestDate);

    // An optional tells a missing key from the id 0, which would otherwise cancel a notification
    // by mistake.
    std::optional<int> limitedItem;
    data.Optional("cancel_limited_id").Into(limitedItem);
    if (limitedItem) LocalPushHelper::CancelLocalPush(LocalPushHelper::LimitedItem, *limitedItem);
    std::optional<std::string> exchangeToken;
    data.Optional("story_exchange_token").Into(exchangeToken);
    if (exchangeToken) AdjustSettings::AdjustSend(*exchangeToken, true);

    // Read into a separate list and appended, so that the entries of earlier replies stay.
    std::vector<UVoteTutorialDto> voteTutorials;
    data.Optional("u_vote_tutorial", Rule::IfFits).Into(voteTutorials);
    user.voteTutorialList.insert(user.voteTutorialList.end(), voteTutorials.begin(), voteTutorials.end());

    data.Optional("u_push_notice_list", Rule::IfFits).Into(user.pushNoticeList);
    std::vector<UPushNoticeDto> updates;
    data.Optional("u_push_notice_list_update", Rule::IfFits).Into(updates);
    // Runs after the full list was read, so that the changes apply to the newest list. A notice is
    // identified by title and type together; for a known one, just ignorePushFlag changes.
    for (const UPushNoticeDto& update : updates) {
        Update(user.pushNoticeList, update, &UPushNoticeDto::ignorePushFlag,
               [&](const UPushNoticeDto& notice) {
                   return notice.titleId == update.titleId && notice.pushNoticeType == update.pushNoticeType;
               });
    }
}

void TakeAccounts(Json::Reader& data, UserDao& user) {
    data.Optional("roulette_remaining_count").Into(user.rouletteRemainingCount);
    data.Optional("tessera_join_flag").Into(user.tesseraJoinFlag);
    data.Optional("player_type").Into(user.playerType);
    data.Optional("bonus_play_gacha_series_id").Into(user.bonusPlayGachaSeriesId);

    constexpr std::pair<std::string_view, SessionKey<std::string>> kAccounts[] = {
        {"apple_user_id", SessionDataKey::APPLE_USER_ID}, {"apple_user_email", SessionDataKey::APPLE_EMAIL}};
    // Stores an account value only if the reply has one, so that other replies don't erase what
    // the session data holds.
    for (const auto& [key, sessionKey] : kAccounts) {
        const std::optional<std::string> account = data.Nullable(key, Rule::AsText);
        if (account) SessionData::Set(sessionKey, *account);
    }
}

void TakeLocalPushes(Json::Reader& data, const UserDao& user) {
    const std::vector<LocalPushDto> reserved = data.Nullable("local_push_reserve", Rule::IfFits);
    for (const LocalPushDto& push : reserved) {
        // Leaves only this loop: with the flag off nothing new is scheduled, but the cancellations
        // below are still carried out.
        if (!user.pushFlag(0)) break;
        if (push.updateFlag == 1) LocalPushHelper::CancelLocalPush(LocalPushHelper::UserLocalPush, push.id);
        LocalPushHelper::ReserveLocalPush(push.text, push.time, LocalPushHelper::UserLocalPush, push.id);
    }
    // Comes after the reservations, so an id that is in both lists ends up cancelled.
    const std::vector<LocalPushCancelDto> cancelled = data.Nullable("local_push_cancel", Rule::IfFits);
    for (const LocalPushCancelDto& push : cancelled)
        LocalPushHelper::CancelLocalPush(LocalPushHelper::UserLocalPush, push.id);
}

void TakeStoryNews(Json::Reader& data, UserDao& user) {
    data.Nullable("clear_challenge_info").Into(*clearedChallenges);
    TakeLocalPushes(data, user);

    std::optional<ContinueStoryDto> latest;
    data.Nullable("continue_story_data", Rule::IfFits).Into(latest);
    if (latest) {
        user.latestContinueGstoryId = latest->gstoryId;
        user.latestContinueScenarioId = latest->scenarioId;
        user.latestContinueStoryName = latest->storyName;
    }
    auto& released = user.chapterTimeReleaseNotificationList;
    data.Nullable("time_released_notifications", Rule::IfFits | Rule::OrBlank).Into(released);
    // An entry whose three ids are all 0 refers to nothing and is dropped. One id other than 0 is
    // enough to keep it.
    std::erase_if(released, [](const UChapterTimeReleaseNotificationDto& chapter) {
        return chapter.titleId == 0 && chapter.gstoryId == 0 && chapter.chapterId == 0;
    });

    // Goes through a number like isMember, but here every value except 0 counts as true, so a 2
    // turns the flag on.
    int debugUser = user.debugUserFlag;
    data.Nullable("debug_user_flag").Into(debugUser);
    user.debugUserFlag = debugUser != 0;
}

void TakePassport(Json::Reader& data, UserDao& user) {
    if (Json::Reader result = data.ReaderFor("result_outer_purchase", Rule::IfFits)) {
        result.Needed("status").Into(user.tesseraExchangeStatus);
        result.Needed("point").Into(user.tesseraExchangePoint);
        result.Needed("heart").Into(user.tesseraExchangeHeart);
        result.Nullable("bonus_flag", Rule::AsFlag).Into(user.tesseraBonusFlag);
        // Records whether the result has item information at all, not whether the list has
        // entries. After a read error the old value stays.
        if (result.Ok()) user.isTesseraItemInfo = static_cast<bool>(result.Nullable("item_info"));
        const std::vector<TesseraItemDto> items = result.Nullable("item_info", Rule::IfFits);
        // An empty list doesn't replace the items of an earlier result.
        if (!items.empty()) user.tesseraItemInfoList = items;
    }
    data.Optional("outer_purchase_adjust_info").Into(user.tesseraAdList);
    for (const auto& [key, field] : {std::pair("tessera_nickname", &user.tesseraNickname),
                                     std::pair("tessera_email", &user.tesseraEmail)}) {
        // A fresh text for each key, so that a missing or empty value leaves the stored nickname
        // or email as it was.
        std::string text;
        data.Optional(key, Rule::AsText).Into(text);
        if (!text.empty()) *field = text;
    }
}

}  // namespace

// Returns the shared list itself, so its contents change with a later reply or a Reset.
const std::vector<ChallengeClearDto>& ChallengeClearDao::DtoList() { return clearedChallenges; }
void ChallengeClearDao::Reset() { clearedChallenges->clear(); }

// Takes a whole reply: first the common section, in the order of the calls below, then the
// rewards, which stand beside it. Listeners are told last, when all values are in place.
void UserDao::CheckCommonUserData(const Json::Value& data) {
    Json::Reader reply(data, "data");
    Json::Reader common = reply.ReaderFor("common_user_data", Rule::IfFits);
    // A section that is there but can't be used ends the work, rewards included. If it is merely
    // absent, the rewards are still read.
    if (!common && reply.Has("common_user_data")) return;

    UserDao& user = EditUser();
    // Remembered before anything is read, to find out at the end whether stories were added.
    const std::size_t stories = user.purchaseGstoryList.Ids().size();
    if (common) {
        TakeProfile(common, user);
        TakeTutorials(common, user);
        TakePurchases(common, user);
        TakeSubscriptions(common, user);
        TakeReadingPositions(common, user);
        TakeAllChoicesOffer(common, user);
        TakeResumePoint(common, user);
        TakeTickets(common, user);
        TakeNotices(common, user);
        TakeAccounts(common, user);
        TakeStoryNews(common, user);
        TakePassport(common, user);
    }

    const std::vector<GetRewardInfoDto> rewards = reply.Nullable("get_reward_data", Rule::IfFits);
    // Replies without rewards keep the previous list, while the count below is read independently
    // of it.
    if (!rewards.empty()) user.getRewardInfoList = rewards;
    reply.Optional("get_reward_count").Into(user.rewardDataCount);
    if (!reply.Ok()) Log::Error("The user data of a reply can't be read: {}", reply.Error());
    // Fires once, however many stories were added: 12 before and 14 after give one event.
    if (user.purchaseGstoryList.Ids().size() > stories) readerEvents->storyAdded.Fire();
}
