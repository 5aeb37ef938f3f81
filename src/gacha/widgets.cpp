/*
 * Fills the meter and the item icon from plain values. Both functions set each part anew, so the
 * same object can be filled again for other data.
 */
#include "gacha/widgets.h"

#include "gacha/texts.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

void GachaWidgets::ShowMeter(const Object& meter, int count, int all) {
    // Having 3 of 12 items gives 0.25. An event without items gives an empty bar instead of a
    // division by zero.
    const float share = all > 0 ? static_cast<float>(count) / static_cast<float>(all) : 0;
    meter.Child("ProgressBar")->Get<Sprite>()->SetFill(share);
    SetText(meter, "GetLabel", std::to_string(count));
    SetText(meter, "MaxLabel", fmt::format(Message::GachaEventItemCompleteNumber, all));
}

void GachaWidgets::ShowIcon(const Object& icon, const std::string& url, GACHA_RATE rate) {
    SetShown(icon, "Loading", !url.empty());
    SetShown(icon, "RareFrame", rate == GACHA_RATE::RARE);
    SetShown(icon, "SuperRareFrame", rate == GACHA_RATE::SUPER_RARE);
    Object& texture = *icon.Child("Texture");
    // Clears the previous picture, which would otherwise stay visible while the new one loads or
    // when there is no URL.
    texture.Get<Texture>()->SetPicture(nullptr);
    if (!url.empty()) FadeInPicture(texture, url, icon.Child("Loading"));
}
