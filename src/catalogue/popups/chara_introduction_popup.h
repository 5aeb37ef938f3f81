// The card of a character: a tap turns it over, where it has a back.
#pragma once

#include "platform/ui/ui.h"

class CharaIntroductionPopup : public Component {
public:
    void SetUrl(const std::string& front, const std::string& back);
    void OnAction();
    void OnCloseButton();

protected:
    void OnUpdate() override;

private:
    Task<> Load(std::string front, std::string back);
    Object& Card() const { return *Host().Child("ImgContainer"); }

    bool isRotationEnable_ = false;
    bool isRotationFront_ = true;  // the next turn shows the back
};
