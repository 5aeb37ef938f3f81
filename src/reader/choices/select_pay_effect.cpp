/*
 * Adds a price to an answer's button and shows whether it costs hearts, is on sale, can use a
 * coupon or is paid. AddTo creates the price and makes room for it, and Of finds it again later.
 * Show has to come before PlayChoceAnimation, which relies on the payment state that Show stored.
 */
#include "reader/choices/select_pay_effect.h"

#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/animation/animator.h"
#include "reader/texts.h"
#include "shell/widgets/fill.h"

namespace {
constexpr float kTextWidth = 324;  // units, width of an answer's text next to a price
constexpr float kTagMargins = 6;   // units by which the balloon is taller than its text
constexpr float kTagFoot = 19;     // units from the price's centre up to the balloon
}  // namespace

SelectPayEffect* SelectPayEffect::AddTo(Object& answer) {
    Object* price = Layout::Load("Reader/Choices/Price")->Instantiate(answer.Child("Face"));
    price->SetLayer(answer.Layer(), true);
    auto* text = answer.Child("Label")->Get<Label>();
    const Vec3 place = text->Host().Position();
    // Keeps the left edge of a centred text in place while it gets narrower: from 400 to 324
    // units, the centre moves left by 38. This must come before SetWidth, since it needs the old
    // width.
    text->Host().SetPosition(place.x - (text->Size().x - kTextWidth) / 2, place.y);
    text->SetWidth(kTextWidth);
    return price->Get<SelectPayEffect>();
}

SelectPayEffect* SelectPayEffect::Of(const Object& answer) { return answer.First<SelectPayEffect>(); }

bool SelectPayEffect::HasBoughtAll(const SelectPayData::choiceData& choice) {
    using enum SelectPayData::E_AllChoiceExchangeStoryFlg;
    // The session's flag also covers a purchase made after the choice's data was loaded.
    return choice.is_all_choice_exchange_story == all_choice_exchange_story ||
           SessionData::Get<bool>(SessionDataKey::EXCHANGED_ALL_CHOICE_STORY_FLAG);
}

bool SelectPayEffect::IsPaid(const SelectPayData::choiceData& choice) {
    return HasBoughtAll(choice) || choice.is_exchange == SelectPayData::E_ExChangedFlg::exchanged;
}

void SelectPayEffect::Show(const SelectPayData::choiceData& choice, bool hasCoupon) {
    // A negative number means that there is no sale; 0 is a valid sale price.
    const bool isOnSale = choice.after_sale_heart_number >= 0;
    isPaid_ = IsPaid(choice);
    // "Paid" marks an answer that was bought singly. If all are bought, neither this mark nor the
    // hearts appear.
    SetShown(Host(), "Paid", isPaid_ && !HasBoughtAll(choice));
    SetShown(Host(), "Hearts", !isPaid_);
    SetText(Host(), "Hearts/Label",
            std::to_string(isOnSale ? choice.after_sale_heart_number : choice.heart_number));
    // A paid answer has no balloon, and a sale takes precedence over a coupon.
    if (isPaid_)
        ShowBalloon("");
    else if (isOnSale)
        ShowBalloon(
            fmt::format(Message::SaleBalloonLabel, choice.heart_number, choice.after_sale_heart_number));
    else
        ShowBalloon(hasCoupon ? Message::CouponBalloonLabel : "");
}

void SelectPayEffect::ShowBalloon(const std::string& text) {
    SetTextOrHide(Host(), "Balloon", text);
    Widget& tag = *Host().Child("Balloon")->Get<Widget>();
    tag.SetHeight(tag.Host().Child("Label")->Get<Label>()->TextSize().y + kTagMargins);
    // Puts the balloon's centre half its height above the foot, so that it grows upwards only. A
    // text of 20 gives a height of 26 and a centre at 19 + 13 = 32, with the lower edge still at
    // 19.
    tag.Host().SetPosition(tag.Host().Position().x, kTagFoot + tag.Size().y / 2);
}

bool SelectPayEffect::PlayChoceAnimation() {
    // isPaid_ doesn't change here, so another call before the next Show would trigger the
    // animation again.
    if (!isPaid_) Get<Animator>()->Trigger("Pay");
    return !isPaid_;
}

static const auto type = ComponentType<SelectPayEffect>("SelectPayEffect");
