// The shop's list of packs, of either points or hearts.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"
#include "shop/popup/shop_list.h"

class PackList : public ShopList {
public:
    bool sellsHearts = false;

    bool HasSale() const;

protected:
    void Build() override;
    void OnUpdate() override;

private:
    struct Offer {
        Countdown countdown;
        Ref<Label> timeLeftLabel;
        Ref<Button> button;
    };

    const std::vector<PackDto>& Packs() const;
    bool IsWebPurchaseAdvertised() const;
    Object& MakeRow(const char* templateName);
    void AddOffer(const PackDto& pack);
    void AddSet(const PackDto& pack);
    void AddPack(const PackDto& pack);  // adds a pack that is neither an offer nor a set
    void SetAmount(const Object& row, const PackDto& pack) const;
    void SetBuyButton(const Object& row, const char* name, const std::string& caption,
                      const PackDto& pack) const;
    void SetFreeAmount(const Object& row, const PackDto& pack) const;
    void SetNote(bool hasBonus) const;

    std::vector<Offer> offers_;
};
