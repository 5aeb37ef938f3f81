// The card of every series of presents: a cell for each day, with a stamp on those that have passed. Today's
// is stamped before the reader's eyes; then the card names the present, and the balances above count up.
#pragma once

#include "bonuses/login/present_card.h"
#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

void ShowOnly(const Object& parent, int index);  // of its children

class StampCard : public Component {
public:
    struct Day {
        int number = 0;
        int look = 0;  // which of the cell's backgrounds
        std::string label;
        std::string present;
        std::string pictureUrl;
        bool isStory = false;
    };
    // Today's present.
    struct Gain {
        CurrencyAmount amount;
        std::string text;
        std::string pictureUrl;
        bool isStory = false;
        bool namesPointsOnly = false;  // where there are hearts, too
        Ref<Object> effect = {};       // plays with its name
    };

    float delay = 1;        // seconds until today's cell is stamped
    float resultDelay = 0;  // ... and, more than usual, from the present's name until the balances grow

    // The server's picture in place of the sky. `hasTitle`: it names the card.
    void ShowGround(const std::string& url, bool hasTitle);
    void AddDay(const Day& day, int today);
    void FillUp(int cellCount);  // with blank cells
    Object* TodaysCell() const { return todaysCell_.Get(); }
    // Once all days are there. Gives back what the balances grow by.
    CurrencyAmount Begin(std::optional<Gain> gain);

    void OnTapResultSkip();  // the rest at once

private:
    Object* MakeCell();
    void ScrollToToday() const;
    Task<> Stamp();
    Task<> GiveToday(Gain gain);
    Task<> GuideToStory();
    Task<> Pause(float seconds) const;
    void NameGain(const Gain& gain) const;
    void EndEffect() const;

    int cellCount_ = 0;
    Ref<Object> todaysCell_, effect_;
    std::optional<HiddenGain> uncounted_;
    bool isSkipped_ = false;
};
