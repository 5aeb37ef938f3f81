// The row of round buttons over the home's list. Each is for something that the reader can use now, such as a
// sale.
#pragma once

#include "platform/ui/anchors.h"
#include "platform/ui/lists/arrangement.h"

class HomeIconButtons : public Component {
public:
    void SetIconButton();          // creates the buttons that the home's data ask for
    void RepositionIconGroup();    // centres the row, with the notices at its end
    void HideSaleButton();         // call it when no story is on sale any more
    void MoveAbove(float height);  // moves the row above a panel of this height (in units) on the footer

    // Sets the picture that the button shows if the server's picture can't be loaded. `picture`: its name in
    // the app.
    static void SetFallbackPicture(Object& button, const char* picture);

    void TapNewDailyFreeButton();  // shows the new character, or offers to meet them for hearts
    void TapVoteHomeButton();
    void TapTimeSaleButton();

    Ref<Grid> grid;
    Ref<Object> background;
    Ref<Anchor> rowAnchor;  // keeps the row above the footer

private:
    using Handler = void (HomeIconButtons::*)();
    // `own`: the app's picture, shown if the server's `picture` can't be loaded.
    Object* AddButton(const char* name, const std::string& picture, const char* own, Handler tap);
    void AddDailyFree();
    void AddVote();
    void AddSale();
    Task<> AskToMeetNextCharacter(int dailyFreeId);
};
