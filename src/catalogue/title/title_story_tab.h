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
    // The differences between the two tabs.
    struct Kind {
        std::string_view tab;  // the tab's name in stored data: "MAIN" or "SUB"
        const char* route;     // tells the event log that a story was opened from this tab
        bool showsTimeSales;
        bool showsPrologueRatings;
        bool showsSeriesNumbers;  // shows a number before the first story of each series
    };
    explicit TitleStoryTab(const Kind& kind) : kind_(kind) {}

    void OnCreate() override;
    virtual MGstoryDao::List Stories() const = 0;   // the tab's stories, before the filter
    static bool IsListed(const MGstoryDto& story);  // whether the reader can get or read the story
    // Whether the story matches the reader's search.
    virtual bool MatchesSearch([[maybe_unused]] const MGstoryDto& story) const { return true; }

    void ShowGstory();            // creates the list again
    void Search(bool isGliding);  // hides the rows that don't match the reader's search

private:
    Object& List() const { return *Host().Child("StoryGrid"); }  // contains the rows
    Object* Row(int index) const { return List().Child(RowName(index)); }
    std::string RowName(int index) const;
    std::string OrderStorageKey() const;

    void Filter(TAB tab);                    // lists only these stories
    void ShowFilter() const;                 // highlights the chosen filter
    Task<> ShowGstoryTask();                 // fades out the list, then creates it again
    void CreateStories();                    // adds rows for the stories that match the filter
    void Reposition(bool isGliding);         // lays out the rows; `isGliding`: with an animation
    void CreateStory(int index, int group);  // adds a row; `group`: series number to show, or 0
    void FillRow(Object& row, const ListedStory& listed) const;
    void ShowButtons(Object& row, int index);
    RowButtons ButtonsOf(const MGstoryDto& story) const;  // labels and actions of the story's buttons

    void OnTapStory(int index);                          // opens the story's popup
    Task<> RunAction(StoryAction action, int gstoryId);  // runs a button's action, such as starting a story

    Kind kind_;
    MGstoryDao::List gstoryDtoList_;  // the tab's stories, also those that the filter hides
    TAB nowSelectTab_ = TAB::ALL;     // the chosen filter
    bool isSortAscending_ = true;     // the first story is at the top
    TaskHandle showGstoryTask_;
};
