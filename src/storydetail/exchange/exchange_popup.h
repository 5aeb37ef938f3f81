// The popup that exchanges points for an item. StoryDetail::ShowExchange opens it.
#pragma once

#include "core/json/json.h"
#include "interfaces/shop.h"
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
    Task<> ShowTask();
    Task<bool> LoadItem();
    void VisitShop(Shop::TAB tab);
    Task<> Exchange();
    // `address`: for items that are sent by post. Returns false if the reader must be asked again.
    Task<bool> Pay(Json::Object address);
    void ReadResult(const Json::Value& data);
    void LogPurchase();

    void BuildDisplay();
    DISPLAY_MODE ChooseDisplayMode() const;
    void ShowOffer();
    void ShowShortage();
    void ShowMessage(const std::string& text, const char* notice = "");
    void ShowArea(const char* name);

    StoryDetail::ExchangeItem item_;
    DISPLAY_MODE displayMode_ = DISPLAY_MODE::NORMAL;
    std::string itemName_;
    int exchangePoint_ = 0;
    bool exchangeFlag_ = false;  // the reader already has the item
    VoteTickets tickets_;
};
