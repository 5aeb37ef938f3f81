/*
 * Removes an earlier width first, so that the text is measured unwrapped, and then limits it if
 * needed.
 */
#include "platform/ui/fit_text.h"

void FitText(Label& label, float most) {
    label.SetWidth(0);
    if (label.TextSize().x > most) label.SetWidth(most);
}
