#include "home/blocks/title_parts.h"

#include "catalogue/prologue.h"
#include "search/texts.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

namespace {

void ShowIntroductionLabel(const Object& card, int titleId) {
    const auto label = MasterDao::MTitleIntroductionLabelDao()->GetDto(titleId);
    ShowNote(card, "AdSprite", label ? label->label : "");
    if (!label) return;
    card.Child("AdSprite")->Get<Widget>()->SetColor(label->bgColor);
    card.Child("AdSprite/Label")->Get<Label>()->SetColor(label->textColor);
}

}  // namespace

void ShowTitlePicture(const Object& card, const MTitleDto& title) {
    ShowJacket(*card.Child("Jacket"), title.IntroImgUrl(), title.ImgUrl(), title.bgColor1);
    ShowIntroductionLabel(card, title.titleId);
}

void FillTitle(const Object& card, const MTitleDto& title) {
    ShowTitlePicture(card, title);
    SetText(card, "TitleLabel", title.name);
    SetText(card, "CaptionLabel", title.caption);
    SetText(card, "PrologueButton/Label", Message::PrologueLabel);
    SetShown(card, "PrologueButton", Titles::PrologueOf(title.titleId) != 0);
}
