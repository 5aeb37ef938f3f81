// How many hearts the reader has, and how near the special ending is: beside answers that cost hearts, and
// after them beside the open menu.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"

class PersonalConfig;

class SelectPayUIs : public Component, public SceneSingleton<SelectPayUIs> {
public:
    void Show(const PersonalConfig& config);
    void Rest();  // the question is answered
    void Hide();
    void SetShopOpen(bool isOpen);  // a tap on the hearts leads there

    void Update(const PersonalConfig& config);  // what has changed since then pulses
    Task<> CountTo(int hearts);                 // slowly enough to be followed

    void OnTap();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Object& Hearts() const { return *Host().Child("Hearts"); }
    Object& Score() const { return *Host().Child("Score"); }
    static std::string ScoreText(const PersonalConfig& config);
    void SetScore(const std::string& text);
    void SetHearts(int hearts);

    bool isAsking_ = false;
};
