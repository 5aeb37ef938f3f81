/*
 * Keeps the reader's current advertisements and shows them in banners. HomeAdvDao::Using asks the
 * server and replaces the whole set, which HomeAdvertisements and Home::ShowShopBanner then read.
 * ShowAdvertisement gives a banner its picture and its tap, and the tap runs Follow: log,
 * question, report, link.
 */
#include "home/banners/advertisements.h"

#include "core/device/tc_plugin.h"
#include "core/device/tc_qlink_utility.h"
#include "core/storage/tc_permanent_data.h"
#include "home/screen/home_screen.h"
#include "home/texts.h"
#include "interfaces/home.h"
#include "platform/ui/button.h"
#include "shared/home/home_layouts.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/function_dao.h"
#include "state/user/reader_state.h"

namespace {

ReaderState<HomeAdvDao> advertisements;

// Without the passport shop, flickTessera and shop aren't read and stay empty, so their operator
// bool gives false.
void ReadPlaces(Json::Reader& places, HomeAdvDao& all) {
    const bool hasPassportShop = FunctionDao::Singleton().isEnableLeadBannerTesseraShop();
    places.Nullable("flick").Into(all.flickFirst);
    places.Nullable("flick_second").Into(all.flickSecond);
    if (hasPassportShop) places.Nullable("flick_tessera").Into(all.flickTessera);
    places.Nullable("horizontal").Into(all.horizontal);
    places.Nullable("popup_first").Into(all.popupFirst);
    places.Nullable("popup_second").Into(all.popupSecond);
    if (hasPassportShop) places.Nullable("shop").Into(all.shop);
}

void LogTap(Component& banner, const Advertisement& advertisement, const MHomeLayoutDto& block) {
    if (!HomeScreen::IsRenewed()) return;
    const std::string line =
        fmt::format(Message::TapAdBanner, 0, fmt::underlying(block.homeLayoutType), block.homeLayoutId,
                    block.name, 0, advertisement.imageUrl, Tacet::TcPlugin::GetPlatformID(), 0);
    banner.Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
}

// The advertisement and the block are taken by value, because the coroutine goes on after the
// caller has returned. The tap is logged before the question, so a reader who answers no still
// leaves a log line, but no report.
Task<> Follow(Component& banner, Advertisement advertisement, Json::Shared<MHomeLayoutDto> block) {
    if (block) LogTap(banner, advertisement, *block);
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ExternalBrowserMessage, Message::Yes, Message::No);
    if (!isWanted) co_return;
    // The report runs as a task of its own, so the link opens without waiting for the server.
    banner.Start(ReportAdvertisementTap(advertisement));
    Tacet::TcQLinkBanner(advertisement.imageUrl, advertisement.link).Click();
}

}  // namespace

const HomeAdvDao& HomeAdvertisements() { return *advertisements; }

Task<> HomeAdvDao::Using() {
    using namespace Tacet::TcPermanentData;
    // Without a stored UID there is no request, and the set stays as it was.
    if (GetData(KEY::UID).empty()) co_return;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_HOME_ADVERTISEMENT,
                                                           {{"lead_uid", Tacet::TcQLinkUtility::GetVID()}});
    // The new set starts with no advertisements but with the old time. After a failed request the
    // banners are gone, while nowTimeStamp keeps its last known value.
    HomeAdvDao all{.nowTimeStamp = advertisements->nowTimeStamp};
    if (data) {
        Json::Reader reply(*data, "advertisements");
        if (Json::Reader places = reply.ReaderFor("ad", Json::Rule::IfFits)) ReadPlaces(places, all);
        reply.Nullable("now_data_timestamp").Into(all.nowTimeStamp);
    }
    advertisements = std::move(all);
}

Task<> ReportAdvertisementTap(Advertisement advertisement) {
    co_await CommonWebRequest::Api(
        CairnConfig::API_SEND_CLICK_ADVERTISEMENT,
        {{"target_type", advertisement.targetType}, {"target_id", advertisement.targetId}});
}

void ShowAdvertisement(Object& banner, const Advertisement& advertisement,
                       Json::Shared<MHomeLayoutDto> block) {
    LoadBannerPicture(banner, advertisement.imageUrl);
    auto* button = banner.Get<Button>();
    // The handler holds its own copies, since the reference may point into the set that the next
    // Using replaces.
    button->tap.Add([button, advertisement, block = std::move(block)] {
        button->Start(Follow(*button, advertisement, block));
    });
}

bool Home::ShowShopBanner(Object& banner) {
    // False leaves the banner untouched, so the caller can tell that the place is unused.
    if (!advertisements->shop) return false;
    banner.SetShown(true);
    ShowAdvertisement(banner, advertisements->shop);
    return true;
}
