// Spends points on one thing. Others open it with StoryDetail::ShowExchange.
#pragma once

#include "core/json/json.h"
#include "interfaces/storydetail.h"
#include "platform/ui/ui.h"
#include "storydetail/exchange/vote_tickets.h"

class ExchangePopup : public Component {
public:
    enum class DISPLAY_MODE { NORMAL, SHORT, COMPLETE, FAILED, EXCHANGED, FREESTORY };

    void ShowPopupExchangeItem(StoryDetail::ExchangeItem item);

    void OnLeftButton();
    void OnRightButton();
    void OnCloseButton();
    void OnOkStoryButton();

private:
    Task<> ShowTask();
    Task<bool> AskItem();  // false: the server hasn't said what it costs
    Task<> Exchange();
    Task<bool> Pay(Json::Object address);  // false: nothing was taken
    void TakeResult(const Json::Value& data);
    void ReportPurchase();

    void BuildDisplay();
    DISPLAY_MODE Decide() const;
    void ShowOffer();
    void ShowShortage();
    void ShowMessage(const std::string& text, const char* notice = "");
    void ShowArea(const char* name);

    StoryDetail::ExchangeItem item_;
    DISPLAY_MODE displayMode_ = DISPLAY_MODE::NORMAL;
    std::string itemName_;
    int exchangePoint_ = 0;
    bool exchangeFlag_ = false;  // it was exchanged before
    VoteTickets tickets_;
};
