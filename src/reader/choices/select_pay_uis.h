// Shows how many hearts the reader has and how near the special ending is: next to answers that cost hearts,
// then next to the open menu.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"

class PersonalConfig;

// "SelectPay" means that the reader pays hearts for an answer.
class SelectPayUIs : public Component, public SceneSingleton<SelectPayUIs> {
public:
    void Show(const PersonalConfig& config);  // shows hearts and score when a question with prices opens
    void OnAnswered();                        // hides the hearts and the score, unless the menu is open
    void Hide();
    void SetShopEnabled(bool isOpen);  // whether a tap on the hearts opens the shop

    void Update(const PersonalConfig& config);  // shows the current numbers; those that have changed pulse
    Task<> AnimateHeartsTo(int hearts);

    void OnTap();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Object& Hearts() const { return *Host().Child("Hearts"); }
    // The points that the special ending still needs.
    Object& MissingPoints() const { return *Host().Child("Score"); }
    static std::string MissingPointsText(const PersonalConfig& config);
    void ShowMissingPoints(const std::string& text);
    void SetHearts(int hearts);

    bool isQuestionOpen_ = false;
};
