// The round buttons over the home's list: each stands for something that runs just now, such as a sale.
#pragma once

#include "platform/ui/lists/arrangement.h"

class HomeIconButtons : public Component {
public:
    void SetIconButton();  // makes those that the home's data offer, if their screens are there
    void RepositionIconGroup();
    void HideSaleButton();
    void StandAbove(float height);  // units that something else takes above the footer

    void TapNewDailyFreeButton();
    void TapVoteHomeButton();
    void TapTimeSaleButton();

    Ref<Grid> grid;

private:
    using Handler = void (HomeIconButtons::*)();
    Object* Add(const char* name, const std::string& picture, Handler tap);
    void AddDailyFree();
    void AddVote();
    void AddSale();
    Task<> AskForNext(int dailyFreeId);
};
