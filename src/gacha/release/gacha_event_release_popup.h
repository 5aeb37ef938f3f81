// Popups that open a past event again for points. The first explains this, the second asks for confirmation.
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
