/*
 * Makes a title's button from a row template and names it after the title's ID, by which a list
 * can find its date.
 */
#include "bonuses/campaigns/title_button.h"

#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

Object* MakeTitleButton(const Template& row, int titleId, std::function<void()> onTap) {
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    // Checked before the button is made, so that an unknown title leaves no blank one behind.
    if (!title) return nullptr;
    Object* button = row.Make();
    button->SetName(std::to_string(titleId));
    ShowJacket(*button->Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
    button->Get<Button>()->tap.Add(std::move(onTap));
    return button;
}
