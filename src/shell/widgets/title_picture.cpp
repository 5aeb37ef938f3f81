/*
 * Fills in a title's cover, badge and logo. The badge's text and colours come from a separate
 * record, found by the title's id, which may not exist; the badge then keeps its colours.
 */
#include "shell/widgets/title_picture.h"

#include "platform/ui/ui.h"
#include "shell/widgets/badge.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

void ShowTitlePicture(const Object& card, const MTitleDto& title) {
    ShowJacket(*card.Child("Jacket"), title.IntroImgUrl(), title.ImgUrl(), title.bgColor1);
    const auto label = MasterDao::MTitleIntroductionLabelDao()->GetDto(title.titleId);
    const Object &picture = *card.Child("Jacket"), &badge = *card.Child("AdSprite");
    // The cover's right edge in the card's coordinates. With an edge at 200 and the badge at 20,
    // ShowBadge gets 180.
    const float end = picture.Position().x + picture.Get<Widget>()->Bounds().Right();
    ShowBadge(card, "AdSprite", label ? label->label : "", end - badge.Position().x);
    if (!label) return;
    badge.Get<Widget>()->SetColor(label->bgColor);
    card.Child("AdSprite/Label")->Get<Label>()->SetColor(label->textColor);
}

void ShowTitleLogo(const Object& logo, const MTitleDto& title) {
    logo.Child("Back")->Get<Widget>()->SetColor(title.bgColor1);
    FadeInPicture(*logo.Child("Texture"), title.ImgUrl(), logo.Child("Loading"));
}
