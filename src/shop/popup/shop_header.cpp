/*
 * Writes the reader's balances, expiry dates, ticket and plans into the labels of the shop's
 * header. Balances, expiry and ticket are written again on each update, straight from the user's
 * data. The plans change only when ShowPlans is called, since the end date comes from the shop's
 * data, which has to be loaded first. Layouts differ: SetLine passes over a label that the layout
 * lacks, and the plans appear as one line, as badges, or both, depending on which objects exist.
 */
#include "shop/popup/shop_header.h"

#include "core/net/cairn_config.h"
#include "platform/scene/component_types.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/ticket_time.h"

namespace {

std::string Points(int count) { return fmt::format(Message::ShopPt, count); }
std::string Hearts(int count) { return std::to_string(count) + Message::HeartUnit; }

// Adds a line to `free` that says when the next free points or hearts expire, and how many. Leaves out the
// space with which the line's caption begins.
std::string WithExpiry(const std::string& free, const std::string& date, const std::string& count) {
    if (date.empty()) return free;
    return fmt::format("{}\n{}{} {}", free, std::string_view(Message::ShopHeaderInvalidDate).substr(1), date,
                       count);
}

std::string MonthAndDay(DateTime time) { return Dates::Format("{0}/{1}", time); }

// Returns the text about what expires next: one line, or two if points and hearts expire at the same time.
std::string ExpiryText() {
    using namespace CairnConfig;
    const auto pointDate = Dates::Parse(User().freePointInvalidDate),
               heartDate = Dates::Parse(User().freeHeartInvalidDate);
    // Each amount switches back to navy at its end, so that the rest of the sentence keeps its
    // colour.
    const std::string points = LABEL_COLOR_GOLD + Points(User().freePointInvalidCount) + LABEL_COLOR_NAVY;
    const std::string hearts =
        LABEL_COLOR_PINK + fmt::format(Message::ShopHeart, User().freeHeartInvalidCount) + LABEL_COLOR_NAVY;
    if (!pointDate && !heartDate) return "";
    // Compares the whole time and not just the day: points that expire at 3:00 and hearts at 5:00
    // on the same day give one line, about the points. As the case without dates has returned
    // above, equal values here mean that both exist.
    if (pointDate == heartDate)
        return LABEL_COLOR_NAVY +
               fmt::format(Message::ShopInvalidDouble, MonthAndDay(*pointDate), points, hearts);
    // The earlier date wins, and a missing date loses to an existing one. With hearts only,
    // `pointDate` is empty, so `isPoint` is false and the heart date is used.
    const bool isPoint = pointDate && (!heartDate || *pointDate < *heartDate);
    return LABEL_COLOR_NAVY + fmt::format(Message::ShopInvalid,
                                          MonthAndDay(isPoint ? *pointDate : *heartDate),
                                          isPoint ? points : hearts);
}

std::string TicketText() {
    const auto& ticket = User().unlimitedTicketInfo;
    // -1 stands for no ticket in use. A ticket with 0 seconds left still gets the ticket's text.
    const std::int64_t left =
        TicketTime::IsInUse(ticket) ? TicketTime::CountdownOf(*ticket).SecondsLeft() : -1;
    if (left < 0) return Message::ShopHeaderNoUnlimitedTicket;
    return Message::ShopHeaderUnlimitedTicket + HoursText(Message::ShopHeaderUnlimitedTicketTime, left);
}

constexpr Color kMauve{0.96f, 0.914f, 0.941f, 1};

struct PlanBadge {
    const char* name;
    std::string text;
    bool isHeld;
};

// Chooses the badges by what the shop offers. With the high plan enabled there are three, whose
// texts are the same whether held or not. Otherwise there are two, which reuse the objects of the
// low and high plan for the old and the new plan, and whose texts also say whether the reader has
// it.
std::vector<PlanBadge> PlanBadges() {
    if (MasterDao::FunctionDao()->isEnableNewSubscriptionHighPlan()) {
        const auto months = [](int itemId) { return User().GetCustomPlanCountByItemId(itemId); };
        return {{"CustomLowPlanSubscriptionStatus", Message::ShopSubscriptionCustomLowPlanMember,
                 months(MasterDao::getCustomLowPlanItemId()) > 0},
                {"CustomHighPlanSubscriptionStatus", Message::ShopSubscriptionCustomHighPlanMember,
                 months(MasterDao::getCustomHighPlanItemId()) > 0},
                {"NormalPlanSubscriptionStatus", Message::ShopSubscriptionNormalPlanMember,
                 User().normalSubscribeContinueCount > 0}};
    }
    const bool hasNew = User().newSubscriptionContinuedMonths > 0,
               hasOld = User().subscriptionContinuedMonths > 0;
    return {
        {"CustomLowPlanSubscriptionStatus",
         hasOld ? Message::ShopSubscriptionOldPlanMember : Message::ShopSubscriptionOldPlanNoMember, hasOld},
        {"CustomHighPlanSubscriptionStatus",
         hasNew ? Message::ShopSubscriptionNewPlanMember : Message::ShopSubscriptionNewPlanNoMember, hasNew}};
}

// ShowPlans hides the badges beforehand, so only those that pass through here are visible. In the
// case with two badges, the one for the normal plan stays hidden.
void ShowBadge(const Object& place, const PlanBadge& badge) {
    Object& object = *place.Child(badge.name);
    object.Get<Widget>()->SetColor(badge.isHeld ? CairnConfig::COLOR_PINK : kMauve);
    Label& label = *object.Child("Label")->Get<Label>();
    label.SetText(badge.text);
    label.SetColor(badge.isHeld ? kWhite : CairnConfig::COLOR_GRAY);
    object.SetShown(true);
}

// Describes the reader's plans in one line, for headers that show no badges.
std::string PlanLine() {
    if (!MasterDao::FunctionDao()->isEnableNewSubscription())
        return User().subscriptionContinuedMonths < 1
                   ? Message::ShopHeaderSubscribeNone
                   : fmt::format("{} {}", Message::ShopHeaderSubscribe,
                                 fmt::format(Message::ShopHeaderSubscribeStory, User().memberStoryTicket));
    std::string held;
    // Only the first held plan gets the caption; later ones follow a "・". Plans A and B give
    // "月額プラン：A・B".
    for (const PlanBadge& badge : PlanBadges())
        if (badge.isHeld) held += (held.empty() ? "月額プラン：" : "・") + badge.text;
    return held.empty() ? Message::ShopHeaderSubscribeNone : held;
}

}  // namespace

void ShopHeader::SetLine(const char* name, const std::string& text) const {
    if (Host().Child(name)) SetText(Host(), name, text);
}

void ShopHeader::OnCreate() { SetLine("ShopDetailButton/Label", Message::ShopDetailButton); }

// The reader can also get points, hearts and tickets outside this popup, for example in the browser.
void ShopHeader::OnUpdate() {
    ShowBalances();
    SetLine("InvalidLabel", ExpiryText());
    SetLine("UnlimitedTicketLabel", TicketText());
}

void ShopHeader::ShowBalances() const {
    SetText(Host(), "Point/Amount", Points(User().TotalPoint()));
    SetText(Host(), "Point/Free",
            WithExpiry(fmt::format(Message::ShopHeaderFree, User().freePoint), User().freePointInvalidDate,
                       Points(User().freePointInvalidCount)));
    SetText(Host(), "Heart/Amount", Hearts(User().Heart()));
    SetText(Host(), "Heart/Free",
            WithExpiry(fmt::format(Message::ShopHeaderHeartFree, User().freeHeart),
                       User().freeHeartInvalidDate, Hearts(User().freeHeartInvalidCount)));
}

void ShopHeader::ShowPlans() const {
    SetLine("PlanLine", PlanLine());
    const Object* line = Host().Child("Plans");
    if (!line) return;
    // Clears what an earlier call has shown, since the set of badges can differ after a reload or
    // be empty.
    for (Object* child : line->Children())
        if (child->Get<Sprite>()) child->SetShown(false);
    if (MasterDao::FunctionDao()->isEnableNewSubscription()) {
        SetText(*line, "SubscribeLabel", Message::ShopHeaderSubscribeStatus);
        for (const PlanBadge& badge : PlanBadges()) ShowBadge(*line, badge);
        return;
    }
    std::string text = PlanLine();
    std::string day = ShopDao::Data().subscriptionEndDate;
    // A date text that starts with 2024-05-01 is cut to 24-05-01 and then becomes 24/05/01. If the
    // date can't be parsed, the server's text is kept, with slashes for its dashes.
    if (const auto date = Dates::Parse(day)) day = Dates::Text(*date).substr(2, 8);
    std::ranges::replace(day, '-', '/');
    if (User().subscriptionContinuedMonths > 0 && !day.empty())
        text += " " + fmt::format(Message::ShopSubscribeEndDate, day);
    SetText(*line, "SubscribeLabel", text);
}

static const auto type = ComponentType<ShopHeader>("ShopHeader");
