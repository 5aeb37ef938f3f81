/*
 * Builds events for the attribution service and sends them. Every report starts in MakeEvent(),
 * which adds the common parameters, and ends in Send(). Purchase and tutorial reports add their
 * own fields in between.
 */
#include "core/device/adjust_settings.h"

#include "core/device/tc_plugin.h"
#include "core/device/tc_qlink_utility.h"
#include "core/net/cairn_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/attribution.h"
#include "platform/parse_number.h"

namespace AdjustSettings {

namespace {

constexpr char AppliEventCurrency[] = "JPY";

// Both `vid1` and `vid2` come from the link service, so they are left out together when
// `isVidSend` is false. The token is sent twice: as the event's own token and as a parameter.
Attribution::Event MakeEvent(const std::string& token, bool isVidSend) {
    using namespace Tacet;
    Attribution::Event event{.token = token};
    event.parameters = {{"platform_id", std::to_string(TcPlugin::GetPlatformID())},
                        {"contents_id", CairnConfig::CONTENTS_ID},
                        {"kmop_uid", TcPermanentData::GetData(TcPermanentData::KEY::UID)}};
    if (isVidSend) {
        event.parameters.emplace_back("vid1", TcPlugin::GetOldVID());
        event.parameters.emplace_back("vid2", TcQLinkUtility::GetVID());
    }
    event.parameters.emplace_back("token", token);
    return event;
}

void Send(const Attribution::Event& event) { Service<Attribution>().Send(event); }

void AdjustTutorialSend(const std::string& token, int titleId) {
    // Title 0 stands for no title, and no event is sent for it.
    if (titleId == 0) return;
    Attribution::Event event = MakeEvent(token, true);
    event.parameters.emplace_back("start_title", std::to_string(titleId));
    Send(event);
}

}  // namespace

void AdjustSend(const std::string& token, bool isVidSend) { Send(MakeEvent(token, isVidSend)); }

void AdjustPurchaseSend(const std::string& token, const std::string& price) {
    Attribution::Event event = MakeEvent(token, true);
    event.parameters.emplace_back("price", price);
    // The text of the price is sent in any case; revenue and currency are only set if it is a
    // number. "480" gives a revenue of 480.0 with the currency "JPY".
    if (const auto revenue = ParseNumber<double>(price)) {
        event.revenue = *revenue;
        event.currency = AppliEventCurrency;
    }
    Send(event);
}

void TrackEventWakeUp() {
    // Sends the device's ids only if the reader has agreed to the terms.
    AdjustSend(WakeUp, Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::POLICY_VERSION));
}

void TrackEventTutorialPrologue(int titleId) {
    // The entry is deleted even if the title is 0 and no event follows.
    SessionData::Delete(SessionDataKey::TUTORIAL_TITLE_TOKEN_ID);
    AdjustTutorialSend(TutorialStart, titleId);
}

void TrackEventTutorialEnd(int titleId) { AdjustTutorialSend(TutorialEnd, titleId); }

}  // namespace AdjustSettings
