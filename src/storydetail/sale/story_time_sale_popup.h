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

    void ShowStoryTimeSale(int gstory, LAYOUT_TYPE type);
    void OneShowTimeSale(const TimeSaleDto& sale);  // shows a sale whose data are already loaded

    void OnStoryPurchaseButton();
    void OnCloseButton();

private:
    Task<> Show(int gstory);
    void SetPanel(const TimeSaleDto& sale);
    void FillSalePanel(const MGstoryDto& story, const TimeSaleDto& sale) const;
    void SetClosePanel();  // shows that the sale is over
    Task<> CountDown(Countdown left);
    Task<> Purchase();
    // If the reader has bought the story, opens its popup or, in landscape format, its next chapter.
    void CloseCheck();
    Task<> ContinueReading();

    int gstoryId_ = 0;
    LAYOUT_TYPE layoutType_{};
    bool hasCoupons_ = false;
};
