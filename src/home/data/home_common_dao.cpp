#include "home/data/home_common_dao.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "home/data/feature_tab_dao.h"
#include "home/data/home_free_layout_dao.h"
#include "home/data/new_tab_dao.h"
#include "platform/log.h"
#include "shared/home/home_dao.h"
#include "shared/home/until_sale_end.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

using Json::Rule;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

// Request fields with the date of the newest entry that the reader has seen in each tab of the bookshelf, and
// the keys under which the bookshelf stores these dates.
constexpr std::pair<const char*, const char*> kBookshelfDates[] = {
    {"bookshelf_reading_latest_date", "BOOKSHELF_NEW_DATE_Reading"},
    {"bookshelf_purchased_latest_date", "BOOKSHELF_NEW_DATE_Purchased"},
    {"bookshelf_bookmark_latest_date", "BOOKSHELF_NEW_DATE_Bookmark"},
    {"bookshelf_new_latest_date", "BOOKSHELF_NEW_DATE_New"},
};

Json::Object MakeFields() {
    Json::Object fields{{"user_install_type", User().userInstallType}, {"player_type", User().playerType}};
    const std::vector<int> opened = PrefsCustomData::Get(PrefsDataKey::RECCOMEND_DATA);
    if (!opened.empty()) fields["reccomend_list"] = boost::json::value_from(opened);
    for (const auto& [field, key] : kBookshelfDates) {
        const std::string date = GetData(key);
        if (!date.empty()) fields[field] = date;
    }
    return fields;
}

void ReadFlags(Json::Reader& reply, HomeDao& home, HomeNotices& notices) {
    std::string checked;
    if (reply.Has("check_home_datetime")) {
        reply.Optional("check_home_datetime", Rule::AsText).Into(checked);
        SetData(PrefsDataKey::CHECK_HOME_DATETIME, checked);
    }
    reply.Nullable("news_topics_date", Rule::AsText).Into(notices.NewsTopicsDate);
    reply.Nullable("news_topics_type", Rule::AsText).Into(notices.NewsTopicsType);
    reply.Nullable("user_news_topics_date", Rule::AsText).Into(notices.UserNewsTopicsDate);
    reply.Nullable("new_badge_date", Rule::AsText).Into(home.newBadgeDate);
    reply.Nullable("free_badge_date", Rule::AsText).Into(home.freeBadgeDate);
    reply.Nullable("bookshelf_new_flag", Rule::AsFlag).Into(notices.BookshelfNewFlag);
    reply.Nullable("gacha_appeal_flag", Rule::AsFlag).Into(notices.GachaAppealFlag);
    reply.Nullable("microinteraction_start_flag", Rule::AsFlag).Into(notices.MicrointeractionStartFlag);
    reply.Nullable("promotion_summary_display_flag", Rule::AsFlag).Into(home.promotionSummaryDisplayFlag);
    reply.Nullable("promotion_summary_banner_latest_start_date", Rule::AsText)
        .Into(home.promotionSummaryBannerLatestDate);
    std::vector<int> onSale;
    reply.Nullable("sale_story_list").Into(onSale);
    if (!onSale.empty()) home.saleStoryIdList = std::move(onSale);
}

bool BringsLayouts(const Json::Object& reply) {
    return std::ranges::any_of(reply, [](const auto& part) {
        const Json::Object* members = part.value().if_object();
        const Json::Value* layouts = members ? members->if_contains("m_home_layout_list") : nullptr;
        return layouts && layouts->is_array() && !layouts->get_array().empty();
    });
}

// Asks whether to try again, and returns if the reader agrees. Otherwise, it opens the title screen and
// doesn't return.
Task<> OfferRetry() {
    const bool isWanted = co_await CommonPopupManager::AskToRetry(Message::ApiErrorUnknown);
    if (isWanted) co_return;
    CommonSceneManager::LoadSceneSync(SceneName::TopScene);
    while (true) co_await NextFrame{};  // waits until the change of scene ends this task
}

// Reads all parts of the reply. Returns false if the reply isn't an object, or if its layouts can't be read
// and the app has no older layouts.
bool Read(const Json::Value& data) {
    const Json::Object* reply = data.if_object();
    if (!reply) return false;
    // Each part is read separately, so that an unreadable part doesn't affect the other parts.
    if (const Json::Value* home = reply->if_contains("home")) EditHomeData().homeDataDao(*home);
    if (const Json::Value* fresh = reply->if_contains("new")) EditNewTabData().homeNewDataDao(*fresh);
    if (const Json::Value* free = reply->if_contains("free")) EditHomeFreeData().homeFreeDataDao(*free);
    if (const Json::Value* feature = reply->if_contains("feature"))
        EditFeatureTabData().homeFeatureDataDao(*feature);
    Json::Reader reader(data, "home reply");
    ReadFlags(reader, EditHomeData(), homeNotices);
    if (!reader.Ok()) Log::Error("ホーム画面データ取得失敗（インターフェースが異なる）: {}", reader.Error());
    const auto& layouts = HomeData().mHomeLayoutDao;
    return (layouts && !layouts->GetDtoList().empty()) || !BringsLayouts(*reply);
}

}  // namespace

Task<> HomeCommonDao::Using() {
    if (isDone) co_return;
    co_await RenewPrices();  // must run first: it checks the last sale, which the reply replaces
    while (!isDone) {
        const Json::Tree data = co_await CommonWebRequest::Api(
            MasterDao::IsNewHomeNext() ? CairnConfig::API_GET_HOME_RENWEAL : CairnConfig::API_GET_HOME,
            MakeFields());
        if (!data) co_return;
        isDone = Read(*data);
        if (!isDone) co_await OfferRetry();
    }
}
