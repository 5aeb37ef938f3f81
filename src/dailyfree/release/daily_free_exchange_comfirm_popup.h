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
        DISPLAY_MODE checkResultStatus = Needed("check_result");  // whether the reader can pay, or why not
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

    void OnExchangeButton();  // pays the hearts for the next character
    void OnEffectButton();    // shows the new character
    void OnCloseButton();     // returns to the current character

private:
    Task<> ShowTask();                           // loads and shows the price
    Task<> ReloadAfterWait();                    // loads the price again when the next character is free
    void SetComfirmDisplay();                    // shows the price, or why there is no next character
    void FillExchange();                         // shows the price and the time to wait
    Task<> ShowTutorial();                       // explains the price to new readers
    Task<> ShowExchangeTask();                   // pays, and shows the result
    void SetResultDisplay(DISPLAY_MODE result);  // shows the result of the payment
    void ShowMessage(const char* text);          // shows the text instead of the price
    void SwitchView(std::string_view view);      // `view`: "Exchange", "Message" or "Success"
    void Close(bool isFirstTime = false);        // `isFirstTime`: introduces the new character

    int mdailyFreeId_ = 0;           // ID of the current daily character
    Countdown wait_;                 // time until the next character is free
    ExchangeHeartDto exchangeInfo_;  // the price, and how long the reader has to wait
};
