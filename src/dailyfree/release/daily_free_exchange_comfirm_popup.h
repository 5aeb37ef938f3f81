// Hearts spare the reader the wait for the next character. Whatever comes of it, the character of the day
// shows again afterwards.
#pragma once

#include "core/json/record.h"
#include "platform/device/countdown.h"
#include "platform/ui/ui.h"

class DailyFreeExchangeComfirmPopup : public Component {
public:
    // What the server says of the next character, before and after the hearts are paid.
    enum class DISPLAY_MODE { ERROR, OUTSERVICE, NOHEART, SUCCES };

    struct ExchangeHeartDto : Json::Record {
        DISPLAY_MODE checkResultStatus = Needed("check_result");
        // Where there is a next one.
        int needHeart = Optional("check_heart_count");
        int checkHour = Optional("check_hour");  // still to wait
        int heartTime = Optional("heart_time");  // hours that one heart saves
    };

    static void Open(int dailyFreeId, Countdown wait);

    // What the next character costs now.
    static Task<std::optional<ExchangeHeartDto>> GetExchangeHeartInfo(int dailyFreeId);
    // Brings them for that price. None when nothing was taken, and the reader has been told why.
    static Task<std::optional<DISPLAY_MODE>> UseExchangeHeartInfo(int dailyFreeId, int needHeart);

    void OnExchangeButton();
    void OnEffectButton();  // to the new character
    void OnCloseButton();

private:
    Task<> ShowTask();
    Task<> FollowWait();
    void SetComfirmDisplay();
    void FillExchange();
    Task<> ShowTutorial();
    Task<> ShowExchangeTask();
    void SetResultDisplay(DISPLAY_MODE result);
    void ShowMessage(const char* text);
    void ShowOnly(std::string_view view);
    void Close(bool isFirstTime = false);

    int mdailyFreeId_ = 0;
    Countdown wait_;
    ExchangeHeartDto check_;
};
