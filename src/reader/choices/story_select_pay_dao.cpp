/*
 * Sends one answer as a spending request and turns the outcome into a StorySelectPayDto. The
 * caller can tell a failed payment (nullopt) from a reply, whose status says whether the hearts
 * were enough. A payment that went through without reply data counts as a success, so the reader
 * isn't asked to pay twice.
 */
#include "reader/choices/story_select_pay_dao.h"

#include "core/json/lenient_reader.h"
#include "reader/options/personal_config.h"
#include "shell/calls/spend.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"

Task<std::optional<StorySelectPayDto>> StorySelectPayDao::Using(std::shared_ptr<const PersonalConfig> config,
                                                                int index, int coupon, bool hasPrice) {
    // Needs a running engine, which supplies the current sheet.
    const int sheet = ScriptEngine::StoryHandler::Singleton()->Player().CurrentSheetNumber();
    Json::Object fields{{"gstory_id", config->GstoryId},
                        {"scenario_id", std::to_string(config->MScenarioId)},
                        {"sheet_id", sheet},
                        {"choice_answer", index + 1},
                        {"coupon_m_get_item_id", coupon}};
    if (User().GetDtoTutorialDisplay(SelectPay, 0)) fields["tutorial_id"] = static_cast<int>(SelectPay);
    // The balance is checked only for an answer with a price still to pay.
    const Payment paid =
        co_await CommonWebRequest::Spend(CairnConfig::API_STORY_PAIDSELECT_SELECTED, std::move(fields),
                                         hasPrice ? PaymentCheck::ByBalance() : PaymentCheck());
    if (!paid) co_return std::nullopt;
    StorySelectPayDto answer;
    if (paid.data) {
        // An unreadable reply leaves the default answer, whose status is Error.
        answer = Json::RepairedRecord<StorySelectPayDto>(*paid.data).value_or(answer);
        EditUser().isBeginnerSetForSale = answer.beginnerSetHeartStatusFlag;
    } else {  // the reply was lost, but the hearts are paid
        answer.pay_result = StorySelectPayDto::Status::Success;
    }
    co_return answer;
}
