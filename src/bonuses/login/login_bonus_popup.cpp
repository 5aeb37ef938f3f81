// The card for the daily login bonus. Each day's present is normal, silver or gold. The server may choose the
// card's pictures.

#include "bonuses/login/present_card.h"
#include "bonuses/login/stamp_card.h"
#include "interfaces/gacha.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shared/home/home_dao.h"
#include "shared/rewards/login_bonus_records.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"

namespace {

constexpr int kGrandDisplay = 3;        // the server's number for a longer animation
constexpr float kGrandSeconds = 1.25f;  // additional seconds before the balance counts up

// Shows the server's picture `image` in `place`, instead of the app's picture `own`. Hides `place` if the
// server has sent no picture.
void ShowPicture(Object& place, const std::string& image, Ref<Object> own = {}) {
    const std::string url = LoginBonusImagesDto::Url(image);
    place.SetShown(!url.empty());
    if (!url.empty()) FadeInPicture(place, url, own);
}

class LoginBonusPopup : public Component, public PresentCard<LoginBonusDto> {
public:
    CurrencyAmount SetData(const LoginBonusDto& bonus) override {
        const GetLoginBonusInfoDto& today = bonus.getLoginBonusInfo;
        auto& card = *Get<StampCard>();
        for (const auto& [day, type] : bonus.Days())
            if (day > 0)
                card.AddDay({.number = day, .background = type, .label = fmt::to_string(day)},
                            today.getLoginCount);
        ShowDraw(today.bonusType);
        const FunctionDao& functions = FunctionDao::Singleton();
        SetShown(Host(), "RewardButton", functions.isEnableReward() && functions.isEnableRewardRoulette());
        if (today.displayType == kGrandDisplay) card.countUpDelay = kGrandSeconds;
        std::string text;
        if (today.addPoint > 0)
            text = fmt::to_string(today.addPoint);
        else if (today.addHeart > 0)
            text = fmt::format("×{}", today.addHeart);
        const auto effects = Host().Child("ResultEffects")->Children();
        const auto kind = static_cast<std::size_t>(today.displayType);
        return card.StartAnimation(
            StampCard::TodaysPresent{.amount = {today.addPoint, today.addHeart},
                                     .text = text,
                                     .namesPointsOnly = true,
                                     .effect = kind < effects.size() ? effects[kind] : nullptr});
    }

    // Opens the prize wheel. This card closes together with it.
    void OnRewardButton() {
        Gacha::ShowRoulette([card = Ref<Object>(&Host())] {
            if (card) CommonPopupManager::Close(*card);
        });
    }

private:
    void ShowDraw(int draw) const {
        SetShown(Host(), "Gain/Draws", true);
        for (const char* parts : {"Gain/Draws", "DrawEffects"}) ShowOnlyChildAt(*Host().Child(parts), draw);
        const auto draws = Host().Child("Gain/Draws")->Children();
        const auto& images = HomeData().loginBonusImagesDto;
        if (!images) return;
        const std::array lots{&images->imageLotNormal, &images->imageLotSilver, &images->imageLotGold};
        if (draw >= 0 && draw < static_cast<int>(lots.size()))
            ShowPicture(*draws[draw]->Child("Image"), *lots[draw], draws[draw]->Child("Own"));
        ShowPicture(*Host().Child("TextImage"), images->textImage, Host().Child("Title"));
        ShowPicture(*Host().Child("HeartImage"), images->heartImage);
        Get<StampCard>()->ShowBackground(LoginBonusImagesDto::Url(images->backgroundImage), false);
    }
};

const auto type = ComponentType<LoginBonusPopup>("LoginBonusPopup")
                      .Method("OnRewardButton", &LoginBonusPopup::OnRewardButton);

}  // namespace
