// A popup about a new level of the character's affection, and the items that it has unlocked.
#pragma once

#include "platform/ui/ui.h"

class MyRoomLevelUpPopup : public Component {
public:
    static Task<> Show();  // opens the popup; ends when the reader has closed it

protected:
    void OnCreate() override;

private:
    void ShowLevelAtFirstVisit(const std::string& character);
    void ShowLevel(const std::string& character);
    void ShowItems();
};
