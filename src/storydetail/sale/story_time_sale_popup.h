// A popup with a story on sale: its price and the time left. StoryDetail::ShowTimeSale and similar functions
// open it.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"
#include "state/master/master_dao.h"
#include "storydetail/sale/time_sale_dao.h"

class StoryTimeSalePopup : public Component {
public:
    enum class LAYOUT_TYPE { normal, horizontal };  // `horizontal`: for landscape format

    void ShowStoryTimeSale(int gstory, LAYOUT_TYPE type);  // loads and shows the sale of this story
    void OneShowTimeSale(const TimeSaleDto& sale);         // shows a sale whose data are already loaded

    void OnStoryPurchaseButton();
    void OnCloseButton();

private:
    Task<> Show(int gstory);                 // loads the sale, then shows it
    void SetPanel(const TimeSaleDto& sale);  // shows the sale, or that it is over
    // Fills in the texts and prices.
    void FillSalePanel(const MGstoryDto& story, const TimeSaleDto& sale) const;
    void SetClosePanel();              // shows that the sale is over
    Task<> CountDown(Countdown left);  // shows the time left until the sale ends
    Task<> Purchase();                 // sells the story, for points or with a coupon
    void CloseCheck();         // opens the story's popup or its next chapter, if the reader has bought it
    Task<> ContinueReading();  // starts the next chapter

    int gstoryId_ = 0;  // the story on sale
    LAYOUT_TYPE layoutType_{};
    bool hasCoupons_ = false;  // the reader has coupons for the story
};
