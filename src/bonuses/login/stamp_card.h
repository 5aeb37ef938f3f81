// The card of a login bonus series: a cell for each day, with stamps on past days. An animation stamps
// today's cell, shows the present, and adds it to the balances in the header.
#pragma once

#include "bonuses/login/present_card.h"
#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

void ShowOnlyChildAt(const Object& parent, int index);

class StampCard : public Component {
public:
    struct Day {
        int number = 0;       // 1 for the first day
        int background = 0;   // index of the cell's background
        std::string label;    // text for the day, such as its number
        std::string present;  // name of the present
        std::string pictureUrl;
        bool givesStory = false;
    };
    struct TodaysPresent {
        CurrencyAmount amount;
        std::string text;  // the present's name or amount
        std::string pictureUrl;
        bool givesStory = false;
        bool namesPointsOnly = false;  // the text names only the points, even if there are hearts
        Ref<Object> effect = {};       // an animation that plays with the present's text
    };

    float delay = 1;         // seconds until today's cell is stamped
    float countUpDelay = 0;  // additional seconds before the balances count up

    // Shows the server's picture as the background, instead of a sky. `hasTitle`: the picture contains the
    // card's title.
    void ShowBackground(const std::string& url, bool hasTitle);
    void AddDay(const Day& day, int today);  // `today`: number of today's cell
    void FillWithBlankCells(int cellCount);  // adds blank cells until the card has this many cells
    Object* TodaysCell() const { return todaysCell_.Get(); }  // null if no cell is for today
    // Starts the animation. Call it after AddDay has been called for all days. Returns the points and hearts
    // that the animation will add to the balances.
    CurrencyAmount StartAnimation(std::optional<TodaysPresent> gain);

    void OnTapResultSkip();

private:
    Object* MakeCell();
    void ScrollToToday() const;
    Task<> Stamp();
    Task<> GiveTodaysPresent(TodaysPresent gain);
    Task<> PointToBookshelf();
    Task<> WaitUnlessSkipped(float seconds) const;
    void ShowPresent(const TodaysPresent& gain) const;
    void EndEffect() const;

    int cellCount_ = 0;
    Ref<Object> todaysCell_, effect_;
    std::optional<HiddenGain> hiddenGain_;  // keeps the header at the old balances until they count up
    bool isSkipped_ = false;
};
