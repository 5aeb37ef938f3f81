// The round buttons in a row over the home's list: each stands for something that runs just now, such as a
// sale.
#pragma once

#include "platform/ui/anchors.h"
#include "platform/ui/lists/arrangement.h"

class HomeIconButtons : public Component {
public:
    void SetIconButton();        // makes those that the home's data offer
    void RepositionIconGroup();  // with the notices at the end of the row, when one is there
    void HideSaleButton();
    void StandAbove(float height);  // units that something else takes above the footer

    // Where the server's picture isn't to be had, one of ours shows where to tap.
    static void SetFallbackPicture(Object& button, const char* picture);

    void TapNewDailyFreeButton();
    void TapVoteHomeButton();
    void TapTimeSaleButton();

    Ref<Grid> grid;
    Ref<Object> ground;
    Ref<Anchor> shelf;

private:
    using Handler = void (HomeIconButtons::*)();
    Object* Add(const char* name, const std::string& picture, const char* own, Handler tap);
    void AddDailyFree();
    void AddVote();
    void AddSale();
    Task<> AskForNext(int dailyFreeId);
};
