// Opens a past event again for points: what that brings, then what it leaves, then the event.
#pragma once

#include "platform/ui/ui.h"

struct GachaRelease {
    int seriesId = 0;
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

    void OnGachaPlayExecute();
    void OnCloseButton();

private:
    enum ReleaseExchangeStatus { Release, Failed, Impossible };
    Task<> Exchange();

    GachaRelease release_;
};
