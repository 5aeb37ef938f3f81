/*
 * Fills one card of the plan list while a PlanCard object is alive. The constructor sets the
 * title, the Add methods append rows made from the card's own templates to its "Lines" child, and
 * the destructor places those rows and sizes the card. User data and shop data are read at the
 * moment a line is added, so nothing updates by itself later.
 */
#include "shop/plans/plan_card.h"

#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/ui.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/popup/small_print.h"
#include "shop/texts.h"
#include "state/user/birthday.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kTop = 56, kFoot = 14;  // layout units above and below the lines

std::string BirthdayText(int birthday) {
    const auto digits = BirthdayDigits::Of(birthday);
    if (!digits) return Message::ShopMemberInfoNoBirthday;
    return fmt::format(Message::ShopMemberInfoBirthday, digits->year, digits->month, digits->day);
}

}  // namespace

PlanCard::PlanCard(Object& card, const std::string& title) : card_(card) {
    SetText(card, "Head/Label", title);
}

// Runs when the caller's PlanCard goes out of scope, so all lines must be added before that. Lines
// are placed first because their bounds give the height: 100 units of lines make a card of 56 +
// 100 + 14 = 170, and no lines make 70.
PlanCard::~PlanCard() {
    const Object& lines = *card_.Child("Lines");
    lines.Get<Table>()->Reposition();
    const auto bounds = ContentBounds(lines, lines);
    card_.Get<Widget>()->SetHeight(kTop + (bounds ? bounds->height : 0) + kFoot);
}

Object& PlanCard::AddRow(const char* templateName) const {
    return *card_.Child(templateName)->Get<Template>()->Make(card_.Child("Lines"));
}

void PlanCard::AddLine(const char* caption, const std::string& value) const {
    const Object& line = AddRow("LineBase");
    SetText(line, "Caption", caption);
    SetText(line, "Value", value);
}

void PlanCard::AddText(const std::string& text) const {
    SetSmallPrint(*AddRow("TextBase").Get<Label>(), text);
}

void PlanCard::AddMonths(int months, const std::string& endDate) const {
    AddLine(Message::ShopMemberInfoContinueCapiton,
            fmt::format(Message::ShopMemberInfoContinueMonth, months));
    // Needs a date that starts like "2030-04-09", which is cut into "2030", "04" and "09".
    // Anything shorter, such as the empty text for an unknown end, gets no line, and substr can't
    // throw.
    if (endDate.size() < 10) return;
    AddText(fmt::format(Message::ShopMemberInfoEndDate, endDate.substr(0, 4), endDate.substr(5, 2),
                        endDate.substr(8, 2)));
}

void PlanCard::MarkContinuedBonus(const std::string& endDate) const {
    SetShown(card_, "ContinueBonus", !endDate.empty() && ShopDao::Data().continuedBonus == 1);
}

void PlanCard::AddStoryTickets() const {
    std::string caption = Message::ShopMemberInfoFreeStoryCaption;
    // The caption has line breaks, but here it shares a row with its value.
    std::erase(caption, '\n');
    AddLine(caption.c_str(), fmt::format(Message::ShopMemberInfoFreeStory, User().memberStoryTicket));
    if (const int ending = ShopDao::Data().invalidMemberStoryTicketNum; ending > 0)
        AddText(fmt::format(Message::ShopMemberInfoFreeStoryCautionLabel, ending));
}

void PlanCard::AddBirthday() const {
    AddLine(Message::ShopMemberInfoBirthdayCapiton, BirthdayText(User().birthDay));
}
