// Popups that open a past gacha event again for points. The first explains this, the second asks for
// confirmation.
#pragma once

#include "platform/ui/ui.h"

// A past event that the reader can open again, and the price.
struct GachaRelease {
    int eventId = 0;
    int points = 0;                // price
    std::string bannerUrl, title;  // the event's banner and name
};

// The first popup: explains the offer.
class GachaEventReleasePopup : public Component {
public:
    static void Open(GachaRelease release);

    void OnExchangeReleaseButton() { Start(AskForPoints()); }  // asks whether to pay the points

private:
    Task<> AskForPoints();  // offers the shop if points are missing, then opens the second popup

    GachaRelease release_;  // the event and its price
};

// The second popup: asks whether to pay the points.
class GachaReleaseExchangePopup : public Component {
public:
    static void Open(GachaRelease release);

    void OnGachaPlayExecute();  // pays the points to open the event again
    void OnCloseButton();       // closes the popup without paying

private:
    // The server's answer. Release: the event is open again. Failed: the reader has too few points.
    // Impossible: another error.
    enum ReleaseExchangeStatus { Release, Failed, Impossible };
    Task<> Exchange();  // pays the points to open the event again

    GachaRelease release_;  // the event and its price
};
