// The shop's list of packs, of either points or hearts.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"
#include "shop/popup/shop_list.h"

class PackList : public ShopList {
public:
    bool sellsHearts = false;  // false: the list sells points

    bool HasSale() const;  // true if a sale adds points or hearts to a pack

protected:
    void Build() override;
    void OnUpdate() override;

private:
    // A pack that is sold for a limited time. Its button is disabled when the countdown ends.
    struct Offer {
        Countdown countdown;
        Ref<Label> timeLeftLabel;
        Ref<Button> button;
    };

    const std::vector<PackDto>& Packs() const;  // the packs that this list sells
    bool IsWebPurchaseAdvertised() const;       // a pack has a text that advertises buying it on the web
    Object& MakeRow(const char* base);          // adds a row; `base`: its template
    void AddOffer(const PackDto& pack);         // adds a pack that is sold for a limited time
    void AddSet(const PackDto& pack);           // adds a set that is delivered over several days
    void AddPack(const PackDto& pack);          // adds any other pack
    void SetAmount(const Object& row, const PackDto& pack) const;  // shows how many points or hearts it has
    // Sets up a button that buys the pack. `name`: the button's object. `caption`: its text.
    void SetBuyButton(const Object& row, const char* name, const std::string& caption,
                      const PackDto& pack) const;
    void SetFreeAmount(const Object& row, const PackDto& pack) const;  // shows how much is added for free
    void SetNote(bool hasBonus) const;  // shows the note about bonus items, or hides it

    std::vector<Offer> offers_;  // limited offers in the list, to update their countdowns
};
