// Tells of a new level of the character's affection, and of what came with it.
#pragma once

#include "platform/ui/ui.h"

class MyRoomLevelUpPopup : public Component {
public:
    static Task<> Show();  // ends when the reader has closed it

protected:
    void OnCreate() override;

private:
    void ShowFirst(const std::string& character);  // the level that a new visitor begins with
    void ShowLevel(const std::string& character);
    void ShowItems();
};
