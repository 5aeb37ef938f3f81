#include "shell/widgets/title_picture.h"

#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

void ShowTitlePicture(const Object& card, const MTitleDto& title) {
    ShowJacket(*card.Child("Jacket"), title.IntroImgUrl(), title.ImgUrl(), title.bgColor1);
    const auto label = MasterDao::MTitleIntroductionLabelDao()->GetDto(title.titleId);
    ShowNote(card, "AdSprite", label ? label->label : "");
    if (!label) return;
    card.Child("AdSprite")->Get<Widget>()->SetColor(label->bgColor);
    card.Child("AdSprite/Label")->Get<Label>()->SetColor(label->textColor);
}
