/*
 * Holds the server's catalogue in tables that are replaced as a whole and never changed.
 * CheckCommonMasterData reads them with one reader, so an error in one table also keeps the later
 * ones from being replaced. Using waits for the request and decides whether the catalogue is
 * complete, by the flag that CheckCommonMasterData sets; that must therefore have run on the reply
 * before Using goes on. Whoever holds a table from a getter keeps it unchanged when a newer one
 * arrives.
 */
#include "state/master/master_dao.h"

#include "core/json/field.h"
#include "core/storage/session_data.h"
#include "platform/device/date_time.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "state/master/store_items.h"

namespace {

// One variable for each Dao class. It starts with an empty table instead of null, so the getters
// work before the first reply.
template <class Dao>
RunState<Json::Shared<Dao>> table([] { return std::make_shared<const Dao>(); });

struct TitleSchemeDto : Json::Record {
    int titleId = Needed("m_title_id");
    std::string scheme = Needed("active_scheme_name");
};
RunState<std::map<int, std::string>> titleSchemes;

RunState<int> customLowPlanItemId;
RunState<int> customHighPlanItemId;
RunState<std::optional<DateTime>> refreshDate;
RunState<bool> isCatalogueInvalid;
RunState<bool> isDone;
// When the request for the current catalogue began, on the scale of Clock::RealTime.
RunState<double> askedAt;

template <class Dao>
void Replace(Json::Reader& master, std::string_view key, Json::Rule rule = Json::Rule::Usual) {
    // A table that the reply leaves out keeps its records.
    if (!master.Has(key)) return;
    typename Dao::List records;
    master.Optional(key, rule).Into(records);
    // The old table stays if this one, or an earlier one in the same reply, couldn't be read.
    // Tables replaced before the error keep their new records.
    if (master.Ok()) table<Dao> = std::make_shared<const Dao>(std::move(records));
}

template <class Flag>
std::vector<Flag> ReadFlags(Json::Reader& master, std::string_view key) {
    std::vector<Flag> flags = master.Optional(key);
    // No flags after an error, so that merging them changes nothing.
    return master.Ok() ? flags : std::vector<Flag>();
}

// Stories have a singleton of their own instead of a table. It gets an empty list if the reply has
// no stories.
void ReadStories(Json::Reader& master) {
    MGstoryDao::List stories;
    master.Optional("m_gstory", Json::Rule::ObjectAsList).Into(stories);
    MGstoryDao::Singleton().setList(stories);
}

void ReadTitleSchemes(Json::Reader& master) {
    constexpr std::string_view kKey = "m_tutorial_title_list";
    if (!master.Has(kKey) || !master.Ok()) return;
    std::vector<TitleSchemeDto> schemes;
    master.Optional(kKey, Json::Rule::ObjectAsList | Json::Rule::IfFits).Into(schemes);
    // The new list replaces the old one, so titles missing from it lose their scheme. If a title
    // occurs twice, its last entry counts.
    titleSchemes->clear();
    for (const TitleSchemeDto& title : schemes) (*titleSchemes)[title.titleId] = title.scheme;
}

// Reads the parts of the reply that don't belong to the catalogue.
void TakeTopData(const Json::Value& data) {
    Json::Reader reader(data, "top data");
    if (!reader) return;
    reader.Nullable("play_points_item_list", Json::Rule::IfFits).Into(*GooglePlayPointsDao::ItemList);
    reader.Nullable("platform_price_list", Json::Rule::IfFits).Into(*PlatformPriceDao::ItemList);
    if (!reader.Ok()) Log::Error("TOP画面データ取得失敗（インターフェースが異なる）: {}", reader.Error());
    const Json::Value* renewal = Json::MembersOf(data)->if_contains("home_renewal");
    // Set in either case, so a reply without "home_renewal" switches the new home screen off.
    SessionData::Set(SessionDataKey::HOME_RENEWAL, renewal && Json::TextOf(*renewal) == "1");
}

}  // namespace

namespace MasterDao {

// Returns true only if there is a catalogue that can't be read. False means either that it was
// read or that the reply has none.
bool CheckCommonMasterData(const Json::Value& data) {
    const Json::Object* reply = data.if_object();
    const Json::Value* masterData = reply ? reply->if_contains("common_master_data") : nullptr;
    if (!masterData || !masterData->is_object()) return false;

    Json::Reader master(*masterData, "common_master_data");
    // The leading colons are needed because functions in this namespace have the same names as the
    // classes.
    Replace<::MTitleDao>(master, "m_title");
    Replace<::MTitleLayoutDao>(master, "m_title_layout");
    Replace<::MCharaDao>(master, "m_chara");
    ReadStories(master);
    Replace<::MTitleAnnounceBannerDao>(master, "m_title_announce_banner_list");
    Replace<::MTitleIntroductionLabelDao>(master, "m_title_introduction_label");
    Replace<::MTagDao>(master, "m_tag");
    Replace<::RTitleTagDao>(master, "r_title_tag");
    Replace<::RGstoryTagDao>(master, "r_gstory_tag");
    Replace<::MGenreDao>(master, "m_genre");
    Replace<::MBundleDao>(master, "m_bundle", Json::Rule::IfFits);
    Replace<::MBundleGetItemDao>(master, "m_bundle_get_item", Json::Rule::IfFits);
    Replace<::MNovelDao>(master, "m_novel");
    Replace<::MTopImageDao>(master, "m_top_image");
    ReadTitleSchemes(master);
    Replace<::MProfileImageDao>(master, "m_profile_image");
    ::FunctionDao::Singleton().SetFunctionLData(ReadFlags<MFunctionLDto>(master, "m_function_l"));
    ::FunctionDao::Singleton().SetFunctionSData(ReadFlags<MFunctionSDto>(master, "m_function_s"));
    Replace<::AppealMovieDao>(master, "appeal_movie");
    master.Optional("item_id_custom_low").Into(*customLowPlanItemId);
    master.Optional("item_id_custom_high").Into(*customHighPlanItemId);

    isCatalogueInvalid = !master.Ok();
    if (isCatalogueInvalid) {
        Log::Error("マスターデータ取得失敗（インターフェースが異なる）: KeyNotFoundException: {}",
                   master.Error());
        // Makes the next call of Using send its request, even if an earlier catalogue was
        // complete.
        Reset();
        return true;
    }
    refreshDate = Dates::Now();
    return false;
}

Task<bool> Using(Task<Json::Tree> call) {
    // A complete catalogue is kept until Reset, and the given call is not awaited.
    if (isDone) co_return true;
    // Taken before the wait, so that RequestTime tells when the request began and not when the
    // reply came.
    const double start = Clock::RealTime();
    const Json::Tree reply = co_await std::move(call);
    // These parts are taken even if the catalogue in the same reply is invalid.
    if (reply) TakeTopData(*reply);
    Log::Info("{:.3f} s : responsTime : MasterAll", Clock::RealTime() - start);
    // Without a reply this stays false, so the next call tries again.
    isDone = reply && !isCatalogueInvalid;
    if (isDone) askedAt = start;
    co_return isDone;
}

// Leaves the tables in place, so screens can go on using them until new ones arrive. The 15
// minutes of isTimeout start again.
void Reset() {
    isDone = false;
    refreshDate = Dates::Now();
}

double RequestTime() { return askedAt; }
// Also true before the first refresh. After one at 10:00, it turns true just after 10:15.
bool isTimeout() { return !*refreshDate || **refreshDate + std::chrono::minutes(15) < Dates::Now(); }

bool IsNewHomeNext() { return SessionData::Get<bool>(SessionDataKey::HOME_RENEWAL); }

Json::Shared<::MTitleDao> MTitleDao() { return table<::MTitleDao>; }
// Returns the table of title layouts, although its name differs from the class.
Json::Shared<::MTitleLayoutDao> MTitlePageDao() { return table<::MTitleLayoutDao>; }
Json::Shared<::MCharaDao> MCharaDao() { return table<::MCharaDao>; }
Json::Shared<::MTagDao> MTagDao() { return table<::MTagDao>; }
Json::Shared<::MGenreDao> MGenreDao() { return table<::MGenreDao>; }
Json::Shared<::MBundleDao> MBundleDao() { return table<::MBundleDao>; }
Json::Shared<::MBundleGetItemDao> MBundleGetItemDao() { return table<::MBundleGetItemDao>; }
Json::Shared<::RTitleTagDao> RTitleTagDao() { return table<::RTitleTagDao>; }
Json::Shared<::RGstoryTagDao> RGstoryTagDao() { return table<::RGstoryTagDao>; }
Json::Shared<::MTopImageDao> MTopImageDao() { return table<::MTopImageDao>; }
Json::Shared<::MTitleAnnounceBannerDao> MTitleAnnounceBannerDao() { return table<::MTitleAnnounceBannerDao>; }
Json::Shared<::MTitleIntroductionLabelDao> MTitleIntroductionLabelDao() {
    return table<::MTitleIntroductionLabelDao>;
}
Json::Shared<::MNovelDao> MNovelDao() { return table<::MNovelDao>; }
Json::Shared<::MProfileImageDao> MProfileImageDao() { return table<::MProfileImageDao>; }
Json::Shared<::AppealMovieDao> AppealMovieDao() { return table<::AppealMovieDao>; }

// Unlike the tables, this map is changed in place by the next reply, so copy what has to last.
const std::map<int, std::string>& TitleSchemeList() { return titleSchemes; }
int getCustomLowPlanItemId() { return customLowPlanItemId; }
int getCustomHighPlanItemId() { return customHighPlanItemId; }

}  // namespace MasterDao
