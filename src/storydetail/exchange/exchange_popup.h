// The popup that exchanges points for an item. StoryDetail::ShowExchange opens it.
#pragma once

#include "core/json/json.h"
#include "interfaces/storydetail.h"
#include "platform/ui/ui.h"
#include "storydetail/exchange/vote_tickets.h"

class ExchangePopup : public Component {
public:
    // The part that the popup shows. SHORT: too few points. EXCHANGED: the reader already has the item.
    // FREESTORY: the reader's monthly plan includes the chapter.
    enum class DISPLAY_MODE { NORMAL, SHORT, COMPLETE, FAILED, EXCHANGED, FREESTORY };

    void ShowPopupExchangeItem(StoryDetail::ExchangeItem item);  // shows the item; call it after opening

    void OnLeftButton();   // buys the item or, with too few points, opens the shop's monthly plans
    void OnRightButton();  // closes the popup or, with too few points, opens the shop's points
    void OnCloseButton();
    void OnOkStoryButton();  // starts the chapter that the monthly plan includes

private:
    Task<> ShowTask();      // loads the item and its price, then shows them
    Task<bool> LoadItem();  // loads the item; returns false if its price couldn't be loaded
    Task<> Exchange();      // buys the item, then shows the result
    // Pays for the item. `address`: for items that are sent by post. Returns false if the reader must be
    // asked again.
    Task<bool> Pay(Json::Object address);
    void ReadResult(const Json::Value& data);  // reads whether the purchase succeeded
    void LogPurchase();

    void BuildDisplay();                     // shows the part for the current DISPLAY_MODE
    DISPLAY_MODE ChooseDisplayMode() const;  // the mode that fits the reader's points
    void ShowOffer();                        // shows the price, and the points that will be left
    void ShowShortage();                     // shows that the reader has too few points
    void ShowMessage(const std::string& text, const char* notice = "");  // `notice`: smaller text below
    void ShowArea(const char* name);  // shows this part of the popup and hides the others

    StoryDetail::ExchangeItem item_;
    DISPLAY_MODE displayMode_ = DISPLAY_MODE::NORMAL;
    std::string itemName_;
    int exchangePoint_ = 0;      // price in points
    bool exchangeFlag_ = false;  // the reader already has the item
    VoteTickets tickets_;        // vote tickets that came with the purchase
};
