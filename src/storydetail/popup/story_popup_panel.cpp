#include "interfaces/tickets.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "shared/story/can_be_rated.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/grow_sheet.h"
#include "shell/texts/message.h"
#include "shell/widgets/badge.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/fit_sheet.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/user/user_dao.h"
#include "storydetail/popup/story_popup.h"
#include "storydetail/story_detail_dao.h"
#include "storydetail/texts.h"

namespace {

constexpr float kButtonGap = 12, kButtonWidth = 204;  // units, like all constants below
constexpr float kTitle = 14, kTitleSpacing = 8;       // font size and spacing of a title on one line
constexpr float kLongTitle = 12, kLongTitleSpacing = 3;
// How far down the name may reach, from the header's centre, if there are no icons below it.
constexpr float kNameBottom = -12;
constexpr float kRatingBelow = 24;  // distance from the name's lower edge to the rating's centre
constexpr float kMarksBelow = 29;   // distance from the rating's centre to the centre of the icons below it
constexpr float kPin = 20, kPinGap = 6;
constexpr float kAppeal = 22;    // minimum height of the line that advertises the story
constexpr float kListTop = 224;  // distance from the popup's upper edge to the list

// Places one of the two buttons. `isAlone`: the other button is hidden, so this button is as wide as both.
void Place(Object& button, bool isAlone, float left) {
    const float width = isAlone ? 2 * kButtonWidth + kButtonGap : kButtonWidth;
    button.Get<Widget>()->SetWidth(width);
    button.SetPosition(left + width / 2, button.Position().y);
}

}  // namespace

void StoryPopup::SetInformationPanel() {
    const GStoryInfoDto& info = *Detail().gstoryInfo;
    const Object& header = *Sheet().Child("Header/InformationPanel");
    SetText(header, "TitleLabel", TitleText(info.titleName));
    SetText(header, "StoryLabel", info.gstoryName);
    Object& picture = *header.Child("Thumbnail");
    picture.Get<Texture>()->SetPicture(nullptr);
    picture.GetOrAdd<LazyLoadTexture>()->SetUrl(mGstoryDto->ImgUrl());
    SetShown(header, "NewBand", mGstoryDto->newStoryFlag);
    SetShown(header, "ReviewPanel", HasStars());
    SetText(header, "ReviewPanel/Label", fmt::format(Message::ReviewCount, mGstoryDto->ratingCount));
    header.Child("ReviewPanel/Stars/Filled")
        ->Get<Sprite>()
        ->SetFill(static_cast<float>(mGstoryDto->ratingAverage) / 5);
    ShowOwnership(header);
    FitName(header);
    ShowBookmark();
    ShowStoryButtons();
    SetTextOrHide(Sections(), "AppealText", Detail().appealText);
    GrowWithText(Section("AppealText"), *Section("AppealText/Label").Get<Label>(),
                 {.minLabelHeight = kAppeal});
    SetTextOrHide(Sections(), "LandingPageButton", info.lpUrl.empty() ? "" : Message::LandingPage);
    ShowTimeLeft();
}

void StoryPopup::ShowTimeLeft() const {
    const std::string text =
        RemainingText(Detail(), std::chrono::seconds(nextChapterCountdown_.SecondsLeft()));
    SetText(Sections(), "RemainingLabel", text);
    Section("RemainingLabel").SetShown(!text.empty());
}

bool StoryPopup::HasStars() const { return CanBeRated(mGstoryDto->storyType); }

void StoryPopup::SetCaption(const std::string& caption) {
    SetText(Sections(), "CaptionPanel/Label", caption);
}

// Shows whether the reader owns the story, and any discount on its choices.
void StoryPopup::ShowOwnership(const Object& header) const {
    using enum StoryDetailDao::SW_POSSESSION_STATUS;
    const auto status = Detail().swPossessionStatus;
    Object& mark = *header.Child("Marks/SwPossession");
    mark.SetShown(status == NOT_POSSESSED || status == POSSESSION);
    mark.Get<Widget>()->SetColor(status == POSSESSION ? CairnConfig::COLOR_NAVY : CairnConfig::COLOR_GRAY);
    SetText(mark, "Label", Message::ChoicePossession);
    mark.Child("Label")->Get<Label>()->SetColor(status == POSSESSION ? kWhite : CairnConfig::COLOR_NAVY);
    const int discount = mGstoryDto->lcDiscountRate;
    const std::string sale =
        discount != 0 ? fmt::format(Message::SwoonpickSaleBalloon, discount) + Message::SwoonpickSaleBalloon2
        : Detail().couponSwFlag == 1 ? Message::SwoonpickCoupon
                                     : "";
    SetTextOrHide(header, "Marks/SwSaleBalloon", sale);
    header.Child("Marks")->Get<Grid>()->Reposition();
}

// The title gets the space that it needs, and the story's name the rest. The name isn't cut, as the names of
// a series often differ only at the end.
void StoryPopup::FitName(const Object& header) const {
    Label& title = *header.Child("TitleLabel")->Get<Label>();
    title.SetFontSize(kTitle);
    title.SetSpacing(kTitleSpacing);
    if (title.LineCount() > 1) {
        title.SetFontSize(kLongTitle);
        title.SetSpacing(kLongTitleSpacing);
    }
    Object& marks = *header.Child("Marks");
    const bool hasMarks = !marks.Get<Grid>()->Cells().empty();
    Label& name = *header.Child("StoryLabel")->Get<Label>();
    const float top = title.Host().Position().y - title.Size().y;
    const float bottom = kNameBottom + (hasMarks ? kMarksBelow : 0);
    name.Host().SetPosition(name.Host().Position().x, top);
    name.SetHeight(top - bottom);
    Object& rating = *header.Child("ReviewPanel");
    const float height = std::min(name.TextSize().y, name.Size().y);
    rating.SetPosition(rating.Position().x, top - height - kRatingBelow);
    marks.SetPosition(marks.Position().x, rating.Position().y - kMarksBelow);
}

void StoryPopup::ShowBookmark() {
    const Object& button = *Sheet().Child("Header/InformationPanel/FavoriteButton");
    SetText(button, "Label", favorite == 1 ? Message::RemoveFromCart : Message::AddToCart);
    button.Child("Icon")->Get<Sprite>()->SetPictureName(favorite == 1 ? "pin_on" : "pin");
    // Centres the icon and the label together.
    const float text = button.Child("Label")->Get<Label>()->TextSize().x;
    button.Child("Icon")->SetPosition(-(text + kPinGap) / 2, 0);
    button.Child("Label")->SetPosition((kPin + kPinGap) / 2, 0);
}

void StoryPopup::ShowStoryButtons() {
    const StoryFacts facts{*mGstoryDto, Tickets::IsStoryCovered(gstoryId),
                           User().GetGstoryContinueChapterStoryType(gstoryId),
                           Sections().Child("ChapterTab") != nullptr};
    const auto main = MakeMainButton(Detail(), facts);
    const auto read = MakeReadButton(Detail(), facts);
    mainTap_ = main ? main->tapAction : StoryAction();
    readTap_ = read ? read->tapAction : StoryAction();
    const bool isMainShown = main.has_value();  // a main button without an action is shown, but disabled
    const bool isReadShown = DoesSomething(readTap_);
    Object& buttons = Section("Buttons");
    buttons.SetShown(isMainShown || isReadShown);
    SetShown(buttons, "MainButton", isMainShown);
    SetShown(buttons, "ReadButton", isReadShown);
    Place(*buttons.Child("MainButton"), !isReadShown, 20);
    Place(*buttons.Child("ReadButton"), !isMainShown, isMainShown ? 20 + kButtonWidth + kButtonGap : 20);
    if (main) ShowMainButton(*main);
    if (read) SetText(buttons, "ReadButton/Label", read->label);
    ShowBadge(buttons, "MainBalloon", isMainShown ? main->balloonText : "", kButtonWidth);
    SetTextOrHide(buttons, "ReadBalloon", isReadShown ? read->balloonText : "");
}

void StoryPopup::ShowMainButton(const MainButton& button) const {
    Object& object = *Section("Buttons").Child("MainButton");
    object.Get<Button>()->SetEnabled(DoesSomething(button.tapAction));
    SetText(object, "Label", button.label);
    const bool isSale = button.saleBeforePoint > 0;
    SetShown(object, "Label", !isSale);
    const Object& sale = *object.Child("SaleObject");
    object.Child("SaleObject")->SetShown(isSale);
    SetText(sale, "BeforePointLabel", fmt::format(Message::PurchaseStory, button.saleBeforePoint));
    SetText(sale, "AfterPointLabel", fmt::format(Message::SaleAfterPoint, button.salePoint));
    SetText(sale, "DiscountLabel",
            fmt::format(Message::SaleDiscountPoint, button.saleBeforePoint - button.salePoint));
}

void StoryPopup::FitSheet() const {
    ::FitSheet(Host(), kListTop, ContentBounds(Sections(), Sections())->height);
}
