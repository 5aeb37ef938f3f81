// Popups that open a past gacha event again for points. The first explains this, the second asks for
// confirmation.
#pragma once

#include "platform/ui/ui.h"

// A past event that the reader can open again, and the price.
struct GachaRelease {
    int eventId = 0;
    int points = 0;
    std::string bannerUrl, title;
};

class GachaEventReleasePopup : public Component {
public:
    static void Open(GachaRelease release);

    void OnExchangeReleaseButton() { Start(AskForPoints()); }

private:
    Task<> AskForPoints();

    GachaRelease release_;
};

class GachaReleaseExchangePopup : public Component {
public:
    static void Open(GachaRelease release);

    void OnGachaPlayExecute();  // pays the points to open the event again; plays nothing
    void OnCloseButton();

private:
    // The server's answer. Release: the event is open again. Failed: the reader has too few points.
    // Impossible: another error.
    enum ReleaseExchangeStatus { Release, Failed, Impossible };
    Task<> Exchange();

    GachaRelease release_;
};
