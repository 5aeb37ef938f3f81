/*
 * Turns an event's state into one or two buttons with their pictures, texts and tap actions. Show
 * resets the widget and picks the case. A running event goes on to ShowActive, which describes the
 * single play and, if offered, the multi play as ButtonContent values. ShowButton then puts such a
 * value on a child object of the host. Taps come back out through the component's events, so this
 * code starts no play itself. Show can be called again after a reload, because the parts it uses
 * are hidden or overwritten first.
 */
#include "gacha/event/play_buttons.h"

#include "core/net/cairn_config.h"
#include "gacha/texts.h"
#include "platform/scene/component_types.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {

// Names of the child objects: the first is the button that stands alone, the other two appear as a
// pair.
constexpr char kOne[] = "GachaTexture", kSingle[] = "SubGachaTexture", kMulti[] = "MultiGachaTexture";

std::string Hearts(int count) { return fmt::format(Message::GachaEventGachaUseHeart, count); }

bool Has(const std::vector<GachaCouponDto>& coupons, CouponDetailDao::COUPON_TYPE type) {
    return std::ranges::count(coupons, type, &GachaCouponDto::couponType) > 0;
}

}  // namespace

// Cases that return have drawn their button. Cases that break fall through to the button at the
// end, which says that the event is over.
void GachaPlayButtons::Show(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons) {
    using enum GACHA_STATUS;
    // Clears what an earlier call may have shown, for example the pair of buttons of an event that
    // has ended since.
    for (const char* each : {kOne, kSingle, kMulti, "Stars", "MultiBackground"})
        SetShown(Host(), each, false);
    SetShown(Host(), "Background", true);
    const bool canRelease = event.exchangeFlag == 1;
    switch (event.activeStatus) {
        case ACTIVE:
            return ShowActive(event, coupons);
        // This content has no onTap, so the button of a completed event ignores taps.
        case COMPLETE:
            ShowStars({-85, 61}, {69, -8});
            return ShowButton(kOne, {.picture = CairnConfig::GACHA_COMPLETE_FILE_NAME});
        case NO_OPEN:
            // A closed event that can't be exchanged for points is treated as over: with an
            // exchangeFlag of 0, the reader gets the button that stays still and does nothing.
            if (!canRelease) break;
            ShowStars({-87, 64}, {71, 1});
            return ShowButton(kOne, {.picture = CairnConfig::GACHA_RELEASE_FILE_NAME,
                                     .price = fmt::format(Message::GachaEventReleaseGachaPoint,
                                                          event.backNumberReleasePoint),
                                     .onTap = [this] { reopenTapped.Fire(); }});
        case NO_MEMBER:
            return ShowButton(kOne, {.picture = CairnConfig::GACHA_UNABLE_PLAY_FILE_NAME,
                                     .text = Message::GachaEventGachaOnlyMember,
                                     .isFloating = false,
                                     .onTap = [this] { joinTapped.Fire(); }});
        default:
            break;
    }
    ShowButton(kOne, {.picture = CairnConfig::GACHA_UNABLE_PLAY_FILE_NAME,
                      .text = Message::GachaEventGachaEnd,
                      .isFloating = false});
}

// Shows the pair of buttons if multi plays are on offer, else the single button with its stars.
void GachaPlayButtons::ShowActive(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons) {
    // A free play hides the multi button even if the event has one, in line with the scene
    // controller, which turns every play into a single one while freePlayFlag is set.
    const bool hasTwo = !event.freePlayFlag && event.multiPlayStatus != MULTI_GACHA_STATUS::NO_DISPLAY &&
                        event.multiPlayNumber != 0;
    ButtonContent single = DescribeSinglePlay(event);
    single.hasCoupon = !event.freePlayFlag && Has(coupons, CouponDetailDao::COUPON_TYPE::GACHA);
    if (!hasTwo) {
        ShowButton(kOne, single);
        return ShowStars({-85, 61}, {65, -8});
    }
    ButtonContent multi = DescribeMultiPlay(event);
    // DescribeMultiPlay turns floating off when too few items are left, so isFloating also tells
    // whether the button can be played. A button that can't be played gets no coupon balloon.
    multi.hasCoupon = multi.isFloating && Has(coupons, CouponDetailDao::COUPON_TYPE::GACHA_REPEAT);
    // Normally the multi button moves and the single one rests. If the multi button can't be
    // played, the single one moves instead.
    single.isFloating = !multi.isFloating;  // only one of the two buttons moves up and down
    ShowButton(kSingle, single);
    ShowButton(kMulti, multi);
    SetShown(Host(), "Background", false);
    SetShown(Host(), "MultiBackground", true);
}

GachaPlayButtons::ButtonContent GachaPlayButtons::DescribeSinglePlay(const GachaEventTopDto& event) const {
    return {.picture = CairnConfig::GACHA_PLAY_FILE_NAME,
            .price = Hearts(event.Price(1)),
            .freePlayCount = event.freePlayFlag
                                 ? fmt::format(Message::GachaEventDiscountFreePlay, event.freePlayCount)
                                 : "",
            .onTap = [this] { playTapped.Fire(GACHA_TYPE::SINGLE); }};
}

// Expects that ShowActive has ruled out NO_DISPLAY. Apart from SHORTAGE_ITEM and FIX_RARE, any
// status gives a normal multi play without a promised number of rare items.
GachaPlayButtons::ButtonContent GachaPlayButtons::DescribeMultiPlay(const GachaEventTopDto& event) const {
    if (event.multiPlayStatus == MULTI_GACHA_STATUS::SHORTAGE_ITEM)
        return {.picture = CairnConfig::GACHA_UNABLE_PLAY_FILE_NAME,
                .text = Message::GachaEventNoMultiGacha,
                .isFloating = false};
    const bool isRare = event.multiPlayStatus == MULTI_GACHA_STATUS::FIX_RARE;
    const GACHA_TYPE type = isRare ? GACHA_TYPE::MULTI_RARE : GACHA_TYPE::MULTI_NORARE;
    return {.picture = isRare ? CairnConfig::GACHA_MULTI_PLAY_FIX_NAME : CairnConfig::GACHA_MULTI_PLAY_NAME,
            .price = Hearts(event.Price(event.multiPlayNumber)),
            .playCount = fmt::format(Message::GachaEventMultiGachaNumber, event.multiPlayNumber),
            .rareItemCount =
                isRare ? fmt::format(Message::GachaEventMultiGachaRare, event.definiteRareNumber) : "",
            .onTap = [this, type] { playTapped.Fire(type); }};
}

// Writes every part of the button, the empty ones too, so nothing of an earlier content remains.
void GachaPlayButtons::ShowButton(std::string_view name, const ButtonContent& content) const {
    Object& button = *Host().Child(name);
    button.SetShown(true);
    SetText(button, "Label", content.text);
    SetTextOrHide(button, "GachaCaption", content.price);
    SetTextOrHide(button, "Number", content.playCount);
    SetTextOrHide(button, "Rare", content.rareItemCount);
    SetTextOrHide(button, "FreeGachaObject", content.freePlayCount);
    SetTextOrHide(button, "CouponBalloon", content.hasCoupon ? Message::GachaEventCouponBalloon : "");
    const std::string url =
        MasterDao::SetPathUrl(content.picture, MasterDao::KEY::common, MasterDao::SUB_KEY::weekly);
    button.GetOrAdd<LazyLoadTexture>()->SetUrl(url);
    auto* floating = button.Get<TweenPosition>();
    floating->Rewind();
    floating->SetEnabled(content.isFloating);
    // A button at rest sits halfway along its path: for a path from y = 10 to y = 30, at 20.
    if (!content.isFloating) button.SetPosition((floating->from + floating->to) / 2.0f);
    // Set replaces the action of an earlier call. The function is copied because content may be a
    // temporary that is gone when the tap comes, and it is checked because calling an empty
    // std::function throws.
    button.Get<Button>()->tap.Set([tap = content.onTap] {
        if (tap) tap();
    });
}

void GachaPlayButtons::ShowStars(Vec2 first, Vec2 second) const {
    const Object& stars = *Host().Child("Stars");
    stars.Child("StarPlay")->SetPosition(first.x, first.y);
    stars.Child("StarPlay1")->SetPosition(second.x, second.y);
    SetShown(Host(), "Stars", true);
}

static const auto type = ComponentType<GachaPlayButtons>("GachaPlayButtons");
