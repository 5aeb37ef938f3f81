// Popup that lets the reader pay hearts instead of waiting for the next daily character. When it closes,
// DailyFreePopup opens again.
#pragma once

#include "core/json/record.h"
#include "platform/device/countdown.h"
#include "platform/ui/ui.h"

class DailyFreeExchangeComfirmPopup : public Component {
public:
    // The server's answer, both when asked for the price and after the payment. ERROR: the reader has all
    // characters. OUTSERVICE: the next character isn't available yet. NOHEART: the reader has too few hearts.
    enum class DISPLAY_MODE { ERROR, OUTSERVICE, NOHEART, SUCCES };

    // The price of the next character.
    struct ExchangeHeartDto : Json::Record {
        DISPLAY_MODE checkResultStatus = Needed("check_result");
        // The other fields are set only if there is another character to unlock.
        int needHeart = Optional("check_heart_count");  // price in hearts
        int checkHour = Optional("check_hour");         // hours that the reader still has to wait
        int heartTime = Optional("heart_time");         // hours of waiting that each heart saves
    };

    static void Open(int dailyFreeId, Countdown wait);  // `wait`: time until the next character is free

    // Returns the current price of the next character.
    static Task<std::optional<ExchangeHeartDto>> GetExchangeHeartInfo(int dailyFreeId);
    // Pays the price and unlocks the next character. Returns nothing if the payment failed; the reader has
    // been told.
    static Task<std::optional<DISPLAY_MODE>> UseExchangeHeartInfo(int dailyFreeId, int needHeart);

    void OnExchangeButton();
    void OnEffectButton();  // shows the new character
    void OnCloseButton();   // returns to the current character

private:
    Task<> ShowTask();
    Task<> ReloadAfterWait();
    void SetComfirmDisplay();
    void FillExchange();
    Task<> ShowTutorial();
    Task<> ShowExchangeTask();  // pays, then shows the result
    void SetResultDisplay(DISPLAY_MODE result);
    void ShowMessage(const char* text);
    void SwitchView(std::string_view view);  // `view`: "Exchange", "Message" or "Success"
    void Close(bool isFirstTime = false);

    int mdailyFreeId_ = 0;
    Countdown wait_;
    ExchangeHeartDto exchangeInfo_;
};
