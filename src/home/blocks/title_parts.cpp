/*
 * Fills the picture, texts and prologue button of a title's card. An id of 0 from PrologueIdOf
 * means no prologue, and hides the button.
 */
#include "home/blocks/title_parts.h"

#include "interfaces/catalogue.h"
#include "shell/language/translations.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"

void FillTitle(const Object& card, const MTitleDto& title) {
    ShowTitlePicture(card, title);
    SetText(card, "TitleLabel", title.name);
    SetText(card, "CaptionLabel", MTranslateDao::TitleCaption(title));
    SetText(card, "PrologueButton/Label", Message::PrologueLabel);
    SetShown(card, "PrologueButton", Titles::PrologueIdOf(title.titleId) != 0);
}
