/*
 * Connects the app with the link service and fetches banners from the server. Starting the
 * service, fetching banners and following a banner's link need the stored user id; without it,
 * they do nothing or return nothing. A banner carries its two addresses itself and uses them when
 * its picture is loaded or it is tapped.
 */
#include "core/device/tc_qlink_utility.h"

#include "core/download/tc_download_utility.h"
#include "core/net/tc_http_web_request.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/link_service.h"

namespace Tacet {

namespace {

std::string UserId() { return TcPermanentData::GetData(TcPermanentData::KEY::UID); }
std::string PlatformId() { return std::to_string(TcAppConfig::PLATFORM_ID); }
std::string ContentId() { return std::to_string(TcAppConfig::CONTENT_ID); }

// A missing field gives an empty text, which makes the banner's constructor leave both addresses
// empty.
std::string TextUnder(const Json::Object& record, std::string_view key) {
    const Json::Value* value = record.if_contains(key);
    return value ? Json::TextOf(*value) : "";
}

}  // namespace

TcQLinkBanner::TcQLinkBanner(std::string imageUrl, std::string linkUrl) {
    // A banner has both addresses or neither. An empty one is still a valid object: GetTexture()
    // returns null and Click() does nothing.
    if (imageUrl.empty() || linkUrl.empty()) return;
    imgPath_ = std::move(imageUrl);
    loadUrl_ = std::move(linkUrl);
}

TcQLinkBanner::TcQLinkBanner(const Json::Object& record)
    : TcQLinkBanner(TextUnder(record, "lead_img_path"), TextUnder(record, "lead_url")) {}

Task<PictureRef> TcQLinkBanner::GetTexture() const {
    const std::string url = imgPath_;  // a copy, because the banner may be deleted during the download
    if (url.empty()) co_return nullptr;
    const Core::TcDownloadData download =
        co_await TcDownloadUtility::StartDownload(url, {}, {}, HttpExchange::kPictureLimit);
    co_return download.Result == TcDownloadResult::Success ? Picture::Decode(*download.bytes) : nullptr;
}

void TcQLinkBanner::Click() const {
    const std::string uid = UserId();
    if (!uid.empty() && !loadUrl_.empty())
        Service<LinkService>().OpenStoreLink(loadUrl_, PlatformId(), ContentId(), uid);
}

namespace TcQLinkUtility {

void Start() {
    const std::string uid = UserId();
    if (!uid.empty()) Service<LinkService>().Start(PlatformId(), ContentId(), uid);
}

std::string GetVID() { return Service<LinkService>().UniqueId(); }
std::string GetAdID() { return Service<LinkService>().AdvertisingId(); }

Task<std::optional<std::vector<TcQLinkBanner>>> GetBanner(Json::Object parameters) {
    const std::string uid = UserId();
    if (uid.empty()) co_return std::nullopt;
    // emplace() doesn't replace an existing key, so a "uid" or "link_id" from the caller is kept.
    parameters.emplace("uid", uid);
    parameters.emplace("link_id", TcAppConfig::CONTENT_ID);
    const ApiResponseInfo answer =
        co_await SendUnencrypted(TcAppConfig::AD_BANNER_API, {}, std::move(parameters));
    const Json::Tree reply = answer.result ? Json::Parse(answer.text) : nullptr;
    // Nothing is returned after a failure, whereas an empty array from the server gives an empty
    // list.
    if (!reply) co_return std::nullopt;

    std::vector<TcQLinkBanner> banners;
    // The server may send a single banner as an object instead of an array.
    if (reply->is_object()) banners.emplace_back(reply->get_object());
    if (reply->is_array()) {
        for (const Json::Value& record : reply->get_array()) {
            // One entry that isn't an object discards the whole list, including the banners
            // already read.
            if (!record.is_object()) co_return std::nullopt;
            banners.emplace_back(record.get_object());
        }
    }
    co_return banners;
}

}  // namespace TcQLinkUtility
}  // namespace Tacet
