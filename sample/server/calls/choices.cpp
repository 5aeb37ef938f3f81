// Sells answers for hearts. When a reader chooses one for the first time, it raises the characters'
// affection, which opens the story's special ending.

#include "sample/server/stories/choices.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/paid_answers.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr int kTooFewHearts = 0, kPaid = 1, kUnknown = 9;
constexpr int kFirstPaidAnswer = 13;  // number of the tutorial that explains paid answers

// The priced answers of one chapter. An answer is chosen once the reader has taken it, and owned
// if it was chosen or all answers of the story were bought. Owned decides about payment, chosen
// about affection.
struct Answers {
    bool IsChosen(const Request& request, const PricedAnswer& answer) const {
        return HasPaidForAnswer(request, place.GetChapter(), answer.label);
    }
    bool IsOwned(const Request& request, const PricedAnswer& answer) const {
        return IsChosen(request, answer) || HasBoughtAllAnswers(request, *place.story);
    }

    StoryPosition place;
    PricedAnswers all;
};

// With a required love of 50 and a love of 35, 15 is missing. The result is 0 both when the love
// suffices and when the story has no special ending.
int MissingLove(Request& request, const Story& story) {
    const Chapter* ending = story.SpecialEnding();
    return ending ? std::max(0, ending->requiredLove - LoveOf(request, story)) : 0;
}

Json::Array Questions(Request& request, const Answers& answers) {
    // The map gathers answers by sheet, even if they aren't next to each other, and lists the
    // sheets in ascending order.
    std::map<int, Json::Array> questions;
    for (const PricedAnswer& answer : answers.all)
        questions[answer.sheetNumber].push_back(
            {{"choice_answer", answer.answerNumber},
             {"heart_number", answer.hearts},
             {"is_exchange", answers.IsOwned(request, answer) ? 1 : 0},
             {"is_all_choice_exchange_story", HasBoughtAllAnswers(request, *answers.place.story) ? 1 : 0}});
    Json::Array list;
    for (const auto& [sheet, choices] : questions)
        list.push_back({{"sheet_id", sheet}, {"choice_list", choices}});
    return list;
}

Json::Object CouponRecord(const Request& request, const Coupon& coupon) {
    Json::Object record = RecordOf(request, coupon);
    record["discount_point"] = coupon.discount;
    return record;
}

const ReplyAddition prices(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) return {};
    const Answers answers{*place, AnswersOf(request, place->GetChapter())};
    if (answers.all.empty()) return {};
    // The answer call looks the choice up in this saved list instead of working the prices out
    // again, so it charges what the reader was shown.
    SaveShownAnswers(request, *place, answers.all);
    const PricedAnswer& first = answers.all.front();
    Json::Object reply{{"scenario_choice_story_flag", 1},
                       {"scenario_choice_list", Questions(request, answers)}};
    // Points the tutorial at the first answer, which is the one the answer call gives away during
    // the tutorial.
    if (!answers.IsOwned(request, first))
        reply["scenario_choice_tutorial"] = {{"sheet_id", first.sheetNumber},
                                             {"add_heart_number", first.hearts},
                                             {"force_choice_answer", first.answerNumber}};
    for (const Coupon& coupon : UsableCoupons(request, Coupon::ForChoice, place->story->id))
        Merge({{"sw_coupon_list", {{std::to_string(coupon.id), CouponRecord(request, coupon)}}}}, reply);
    // A positive number implies that there is a special ending, so its name can be read without
    // another test.
    if (const int missing = MissingLove(request, *place->story); missing > 0) {
        reply["scenario_choice_score_flag"] = 1;
        reply["scenario_choice_story_end_name"] = place->story->SpecialEnding()->name;
        reply["scenario_choice_score"] = missing;
    }
    return reply;
});

// The missing love is worked out when this is called, so a reply that should include newly gained
// love has to be made after AddLove.
Json::Object Reply(Request& request, const Story& story, int result, int hearts) {
    return {{"exchange_result", result},
            {"score", MissingLove(request, story)},
            {"exchange_heart", hearts},
            {"beginner_set_heart_status_flag", false}};
}

const CallHandler answer(CairnConfig::API_STORY_PAIDSELECT_SELECTED, [](Request& request) -> Json::Object {
    const int scenario = request.Number("scenario_id");
    const int sheet = request.Number("sheet_id"), number = request.Number("choice_answer");
    const int couponId = request.Number("coupon_m_get_item_id");
    const auto place = request.catalogue.FindScenario(scenario);
    if (!place) return request.Fail(kNoSuchStory, "この話は見つかりません。");
    const Answers answers{*place, ShownAnswers(request, place->GetChapter())};
    const auto chosen = std::ranges::find_if(answers.all, [&](const PricedAnswer& priced) {
        return priced.sheetNumber == sheet && priced.answerNumber == number;
    });
    if (chosen == answers.all.end()) return Reply(request, *place->story, kUnknown, 0);
    const bool isPresent = request.Number("tutorial_id") == kFirstPaidAnswer && chosen == answers.all.begin();
    // An owned answer skips the whole payment, and no coupon is used up for it.
    if (!answers.IsOwned(request, *chosen)) {
        const auto coupon = RequestedCoupon(request, Coupon::ForChoice, place->story->id);
        // If the reader asked for a coupon that can't be used, the call stops here rather than
        // charge the full price.
        if (couponId != 0 && !coupon) return Reply(request, *place->story, kUnknown, 0);
        // 30 hearts with a coupon of 10 cost 20, and with a coupon of 50 they cost 0, never less.
        // At 0, Pay isn't called.
        const int price = isPresent ? 0 : std::max(0, chosen->hearts - (coupon ? coupon->discount : 0));
        if (price > 0 && !Pay(request, Currency::Heart, price, "ハートの選択肢"))
            return Reply(request, *place->story, kTooFewHearts, price);
        // Comes after the payment, so a reader with too few hearts keeps the coupon.
        if (coupon) UseUpCoupon(request, *coupon);
    }
    // A reader who bought all answers pays nothing but still gains affection the first time.
    // Choosing the same answer again adds none.
    if (!answers.IsChosen(request, *chosen)) {
        SavePaidAnswer(request, place->GetChapter(), chosen->label);
        // Passes the full price, not the reduced one: an answer of 30 hearts bought for 20 still
        // counts as 30.
        AddLove(request, *place->story, chosen->hearts);
    }
    return Reply(request, *place->story, kPaid, chosen->hearts);
});

}  // namespace
