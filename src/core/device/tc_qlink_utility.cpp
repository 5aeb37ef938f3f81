#include "core/device/tc_qlink_utility.h"

#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/link_service.h"

namespace Tacet::TcQLinkUtility {

void Start() {
    const std::string uid = TcPermanentData::GetData(TcPermanentData::KEY::UID);
    if (uid.empty()) return;
    Service<LinkService>().Start(std::to_string(TcAppConfig::PLATFORM_ID),
                                 std::to_string(TcAppConfig::CONTENT_ID), uid);
}

std::string GetVID() { return Service<LinkService>().UniqueId(); }
std::string GetAdID() { return Service<LinkService>().AdvertisingId(); }

}  // namespace Tacet::TcQLinkUtility
