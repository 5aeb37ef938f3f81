// Gives a story to another reader: first their id is asked for, then everything is shown once more.
#pragma once

#include "bonuses/gifts.h"
#include "core/json/record.h"
#include "platform/ui/ui.h"

class GiftPopup : public Component {
public:
    void ShowPopup(Gifts::Story story);
    void OnTapConfirm();
    void OnTapSendButton();
    void OnGiftHelp();
    void OnCloseButton();

private:
    struct Receiver : Json::Record {
        bool isPrivate = Needed("private_flag");
        std::string nickname = Optional("nickname");
        int exchangePoint = Needed("exchange_point");
        std::string expiredDate = Needed("expired_date");
        bool checkResult = Needed("check_result");  // there is such a reader
        bool checkSale = Needed("attention_flag");  // the story is on sale, but not as a gift

        std::string Nickname() const;
    };

    Task<> GetGiftUserInfo();
    void ShowConfirmPopup();
    Task<> SendGift();
    Task<> VisitShop();
    void Finish(bool isTaken);

    Object& Part(std::string_view path) const { return *Host().Child(path); }

    Gifts::Story story_;
    std::string receiveUserId_;
    Receiver receiver_;
    bool isBusy_ = false;
};
