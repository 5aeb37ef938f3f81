// A new reader ticks the genres that they like, or lets the app choose some.
#pragma once

#include "account/first_titles.h"
#include "platform/ui/ui.h"

class SelectTutorialPanel : public Component {
public:
    static constexpr std::size_t AUTO_SELECT_COUNT = 3;

    void OnTapAuto();
    void OnTapFinish();
    void ClosePopup();  // to look around alone

protected:
    void OnCreate() override;

private:
    enum class Choice { None, Reader, App };  // who has ticked it

    Task<> StartTask();
    void OnTapThumb(int id);
    void Show();
    Task<> Finish();
    std::vector<int> ChosenBy(Choice who) const;

    std::vector<TutorialSelectDto> genres_;
    std::map<int, Choice> choices_;
    bool isLeaving_ = false;
};
