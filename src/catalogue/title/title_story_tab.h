// The base class of the two tabs that list a title's stories. The reader can filter and reverse the list.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_row.h"

class TitleStoryTab : public Component {
public:
    enum class TAB { ALL, NOT_PURCHASE, PURCHASE };  // filter: which stories the list shows

    void OnTapAllStory() { Filter(TAB::ALL); }
    void OnTapNotPurchaseStory() { Filter(TAB::NOT_PURCHASE); }
    void OnTapPurchaseStory() { Filter(TAB::PURCHASE); }
    void OnSortButton();  // reverses the list
    void ShowPrices();    // updates the prices, unless the tab is still empty

protected:
    struct Kind {
        std::string_view tab;  // the tab's name in stored data: "MAIN" or "SUB"
        const char* route;
        bool showsTimeSales;
        bool showsPrologueRatings;
        bool showsSeriesNumbers;
    };
    explicit TitleStoryTab(const Kind& kind) : kind_(kind) {}

    void OnCreate() override;
    virtual MGstoryDao::List Stories() const = 0;   // the tab's stories, before the filter
    static bool IsListed(const MGstoryDto& story);  // whether the reader can get or read the story
    virtual bool MatchesSearch([[maybe_unused]] const MGstoryDto& story) const { return true; }

    void ShowGstory();  // creates the list again
    void Search(bool isGliding);

private:
    Object& List() const { return *Host().Child("StoryGrid"); }
    Object* Row(int index) const { return List().Child(RowName(index)); }
    std::string RowName(int index) const;
    std::string OrderStorageKey() const;

    void Filter(TAB tab);
    void ShowFilter() const;
    Task<> ShowGstoryTask();
    void CreateStories();
    void Reposition(bool isGliding);
    void CreateStory(int index, int seriesNumber);  // 0: shows no number
    void FillRow(Object& row, const ListedStory& listed) const;
    void ShowButtons(Object& row, int index);
    RowButtons ButtonsOf(const MGstoryDto& story) const;

    void OnTapStory(int index);
    Task<> RunAction(StoryAction action, int gstoryId);

    Kind kind_;
    MGstoryDao::List gstoryDtoList_;
    TAB nowSelectTab_ = TAB::ALL;
    bool isSortAscending_ = true;
    TaskHandle showGstoryTask_;
};
