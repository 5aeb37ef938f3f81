// Calls that only report something, or ask for something that the sample server doesn't have.
#include "sample/server/call.h"

namespace {

using namespace Sample;

Json::Object Nothing(Request&) { return {}; }

const CallHandler quiet[] = {
    {CairnConfig::API_RESUME_CHECK, Nothing},
    {CairnConfig::API_GET_UNLIMITED_TICKET_UPDATE, Nothing},  // other replies report tickets
    {CairnConfig::API_EVENT_LOG, Nothing},
    {CairnConfig::API_COMEBACK_BONUS_REGIST, Nothing},
    {CairnConfig::API_IDFV_UPDATE, Nothing},
    {CairnConfig::API_POST_PUSH_LOG, Nothing},
    {CairnConfig::API_REVIEW_HISTORY, Nothing},
    {CairnConfig::API_SEND_CLICK_ADVERTISEMENT, Nothing},
    {Tacet::TcAppConfig::TACET_ADID_REGISTRATION_API_URL, Nothing},
    {CairnConfig::API_ERROR_CALL, Nothing},
    {CairnConfig::API_LOG_CALL, Nothing},
};

}  // namespace
