// The rankings of titles, stories and characters, by week or month. Each list adds more rows when the reader
// scrolls to its end.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "platform/ui/ui.h"

class HomeScrolling;
class ScrollView;

class RankingContainer : public Component {
public:
    void OnWeekTab() { SelectRange(RankingDao::RANGE_WEEK); }
    void OnMonthTab() { SelectRange(RankingDao::RANGE_MONTH); }
    void OnTitleTab() { SelectList(RankingDao::SUMMARY_TITLE); }
    void OnStoryTab() { SelectList(RankingDao::SUMMARY_STORY); }
    void OnCharaTab() { SelectList(RankingDao::SUMMARY_CHARA); }
    void OnChangePullDown();  // sorts by the number of ratings or by their average, as chosen

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnUpdate() override;

private:
    // One of the three lists: titles, stories or characters.
    struct RankedList {
        // `objectPrefix`: first part of the list's object names, such as "Title" in "TitleGrid". `logName`:
        // the tab's name in the event log.
        std::string_view objectPrefix, logName;
        RankingDao::List rows;    // all entries, in the chosen order
        std::size_t nextRow = 0;  // index in `rows` of the next row to add
    };
    Color AccentColor() const;                        // colour of the chosen tabs
    Object& GridOf(const RankedList& summary) const;  // contains the list's rows

    void PinTabs();                   // keeps the tabs below the header; only on the new home screen
    void ShowPinnedTabs(bool shown);  // shows or hides the tabs that PinTabs has moved
    void SelectRange(int range);      // shows this period: RANGE_WEEK or RANGE_MONTH
    void SelectList(int summary);     // shows titles, stories or characters: a RankingDao::SUMMARY_...
    void HighlightTabs() const;
    // Stops or resumes saving the home's scroll position, which is only saved for the list that opens first.
    void SkipSavingPosition(bool isOtherList) const;
    bool IsFirstList() const;                // whether the list that opens first is selected
    void SetRanking();                       // fills the lists again, in the chosen order
    void Rebuild(std::string button);        // fills the lists again soon; `button` is logged
    Task<> RebuildTask(std::string button);  // waits a moment, fills the lists again and logs `button`
    void ShowMoreRows(RankedList& summary);
    Task<> ReadMore();    // shows the spinner for a moment, then adds rows
    Task<> ReportWeek();  // logs a tap on the tab for the week, after a pause
    void LogTap(std::string_view button);

    // Adds a row to one of the lists. `place`: index in RankedList::rows.
    void AddRow(const RankedList& summary, std::size_t place);
    void AddTitleRow(const RankedList& summary, std::size_t place);
    // Creates a row that shows only its rank and rating.
    Object& CreateRowWithRank(const RankedList& summary, std::size_t place);
    void ShowPopupStoryDetail(int gstoryId);

    int selectRangeTab_ = RankingDao::RANGE_WEEK;       // RANGE_WEEK or RANGE_MONTH
    int selectSummaryTab_ = RankingDao::SUMMARY_STORY;  // the list that is shown: a RankingDao::SUMMARY_...
    bool isByAverage_ = false;  // sorted by the average rating, not by the number of ratings
    bool isStale_ = true;       // the lists must be filled before they are shown
    bool wasOpen_ = false;      // the reader has opened the rankings before; only set on the new home screen
    // The three lists, by RankingDao::SUMMARY_...
    std::map<int, RankedList> rankedLists_{{RankingDao::SUMMARY_TITLE, {"Title", "RankingTitle"}},
                                           {RankingDao::SUMMARY_STORY, {"Story", "RankingStory"}},
                                           {RankingDao::SUMMARY_CHARA, {"Chara", "RankingChara"}}};
    Ref<Object> tabs_;                  // the tabs for the range and the list
    Ref<HomeScrolling> homeScrolling_;  // reserves space for the pinned tabs; null on the older home screen
    Ref<ScrollView> scrollView_;        // scrolls the page that contains the rankings
    bool wasDragged_ = false;           // the reader has dragged the list since it last added rows
    int dragvalueCount_ = 0;            // frames that the list has spent at its end since that drag
    TaskHandle rebuildTask_;
};
