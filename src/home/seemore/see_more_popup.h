// A popup over the home with a whole list of stories, titles or bundles.
#pragma once

#include "home/blocks/story_cards.h"
#include "home/seemore/see_more.h"
#include "platform/ui/lists/scroll_view.h"
#include "state/master/bundles.h"

class SeeMorePopup : public Component, private StoryCards::Owner {
public:
    // Call one of these functions right after opening the popup.
    void ShowSeeMorePopup(E_HomeLayoutType layoutType, int layoutId,
                          const MHomeLayoutBannerDao::List& entries, int popupId, const std::string& label);
    // Shows the bundles in `sameBundles` or, without a value, all bundles.
    void ShowSeeMoreBundlPopup(int layoutId, int popupId,
                               const std::optional<MBundleGetItemDao::List>& sameBundles);
    void ShowSeeMoreFeaturePopup(const MFeatureListDao::Items& items, const std::string& label, int popupId);
    void ShowSeeMoreRecommendPopup(int layoutId, const std::vector<int>& stories, int popupId,
                                   const std::string& label);

    void OnCloseButton();

protected:
    void OnStart() override { Start(UpdatePricesAfterSale()); }

private:
    void ShowPopupStoryDetail(const HomeLayoutBannerItem& card) override;
    HomeTaps::Route LoggedRoute() const override;
    void OnStoryStart() override { SavePosition(); }
    RowButtons ButtonsOf(const MGstoryDto& story) const override;

    void ShowHeaders(const std::string& label, int popupId);
    void ShowHeaderPicture(const std::string& url);
    // Long lists grow over several frames.
    void Fill(std::size_t count, std::function<void(std::size_t)> add);
    Object* AddStory(std::size_t index, int gstoryId);
    void AddTitle(std::size_t index, int titleId);
    void AddBundle(std::size_t index, int bundleId);
    void Arrange();
    void RestorePosition();  // scrolls to the saved position; may open a story's popup again
    Task<> UpdatePricesAfterSale();

    void ShowStory(int gstoryId);
    void SavePosition() const;

    ScrollView& List() const;
    Object& Contents() const;
    StoryCards& Stories() const;

    std::string header_;
};
