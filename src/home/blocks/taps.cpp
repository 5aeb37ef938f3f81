/*
 * Reports taps on the home's items to two logs and opens the popup of a story.
 * ShowPopupStoryDetail first calls CallTapJoy, which takes the item's id and name from GetParam1
 * and starts both reports on the block. Neither report is awaited, so the popup doesn't wait for
 * the server. GetParam1 uses the item's layout type to choose which kind of record to ask for.
 */
#include "home/blocks/taps.h"

#include "core/device/tc_plugin.h"
#include "core/storage/session_data.h"
#include "home/screen/home_screen.h"
#include "interfaces/storydetail.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;

namespace {

using enum E_HomeLayoutType;

// Works for anything that tests like a pointer and has a name. Without a record the id is dropped
// too, so the log gets either both values or none.
template <class Record>
HomeTaps::Param ParamOf(int id, const Record& record) {
    if (!record) return {};
    return {std::to_string(id), record->name};
}

// The type of a large banner; 0 for other items.
int BannerType(const HomeLayoutBannerItem& item) {
    return item.LayoutType() == bannerLayoutType ? item.Record<MAnnounceBannerDto>()->bannerType : 0;
}

// Keeps the last part of the path without its extension: "img/tile_07.png" becomes "tile_07".
std::string FileNameOf(const std::string& url) { return std::filesystem::path(url).stem().string(); }

std::string TabName(int tab) {
    const HomeScreen* home = HomeScreen::Singleton();
    // Falls back to the tab's number if there is no home screen or it has no name for the tab, so
    // the log always gets a value.
    const std::string_view name = home ? home->TabName(tab) : "";
    return name.empty() ? std::to_string(tab) : std::string(name);
}

}  // namespace

HomeTaps::Param HomeTaps::GetParam1(const HomeLayoutBannerItem& item) {
    switch (item.LayoutType()) {
        case titleLayoutType:
        case titleWithCaptionLayoutType:
            if (const auto& entry = item.Record<MHomeLayoutBannerDto>())
                return ParamOf(entry->titleId, MasterDao::MTitleDao()->GetDto(entry->titleId));
            return {};
        case storyLayoutType:
        case storyWithBackgroundLayoutType:
            if (const auto& entry = item.Record<MHomeLayoutBannerDto>())
                return ParamOf(entry->gstoryId, MasterDao::MGstoryDao()->GetDto(entry->gstoryId));
            return {};
        case featureStoryLayoutType:
            // The picture's file name takes the place of a name here.
            if (const auto& tile = item.Record<MFeatureGroupDto>())
                return {std::to_string(tile->groupId), FileNameOf(tile->imageFileName)};
            return {};
        case bundleLayoutType:
            // The record holds its own name, so unlike titles and stories it needs no search in
            // the master data.
            if (const auto& bundle = item.Record<MBundleDto>()) return ParamOf(bundle->bundleId, bundle);
            return {};
        case dailyFreeLayoutType:
            if (const auto& meeting = item.Record<DailyFreeListDto>())
                return ParamOf(meeting->dailyFreeId, meeting);
            return {};
        case bannerLayoutType:
        case smallBannerLayoutType:
        case imageAppealLayoutType:
        case miniScrollBannerLayoutType:
            if (const auto& banner = item.Record<MAnnounceBannerDto>())
                return {std::to_string(banner->homeAnounceId), banner->ImgFileNameForCount()};
            return {};
        // An item of another type is still reported, with an empty id and name.
        default:
            return {};
    }
}

void HomeTaps::CallTapJoy(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                          const HomeLayoutBannerItem& item) {
    if (!layout || item.LayoutType() == rankingLayoutType) return;
    const Param param = GetParam1(item);
    const int tab = SessionData::Get<int>(TAPLOG_HOME_TAB_ID);
    // Taps in a block of large banners are logged with tab 0, whichever tab is open. The event log
    // further down gets the real tab in every case.
    const bool isBanner = layout->homeLayoutType == bannerLayoutType;
    // The message is the format string, so its placeholders have to fit these eight arguments. The
    // layout type is passed as its number, as fmt doesn't format a scoped enum by itself.
    const std::string line =
        fmt::format(Message::TapHomeBanner, isBanner ? 0 : tab, fmt::underlying(layout->homeLayoutType),
                    layout->homeLayoutId, layout->name, param.idKey, param.idValue,
                    Tacet::TcPlugin::GetPlatformID(), BannerType(item));
    block.Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
    const std::string params = fmt::format("|tab={}|layout={}|url={}|", TabName(tab), layout->homeLayoutId,
                                           layout->BannerImagePath());
    block.Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BANNER_TAP,
                                           EventLogDao::CurrentScreenName(), "", "banner", params));
}

void HomeTaps::ShowPopupStoryDetail(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                                    const HomeLayoutBannerItem& item, const Route& route) {
    // Reported first, because the report reads the name of the current screen, which should be the
    // one that was tapped.
    CallTapJoy(block, layout, item);
    // The item must hold an MHomeLayoutBannerDto, as those made by StoryBlock::OpenOnTap and
    // StoryCards::Add do.
    StoryDetail::Show(item.Record<MHomeLayoutBannerDto>()->gstoryId, route);
}
