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
    struct RankedList {
        std::string_view objectPrefix, logName;
        RankingDao::List rows;
        std::size_t nextRow = 0;
    };
    Color AccentColor() const;
    Object& GridOf(const RankedList& summary) const;

    void PinTabs();  // only on the new home screen
    void ShowPinnedTabs(bool shown);
    void SelectRange(int range);
    void SelectList(int summary);
    void HighlightTabs() const;
    void SkipSavingPosition(bool isOtherList) const;
    bool IsInitialList() const;
    void SetRanking();                    // fills the lists again, in the chosen order
    void RefillSoon(std::string button);  // `button` is logged
    Task<> RefillTask(std::string button);
    void ShowMoreRows(RankedList& summary);
    Task<> ReadMore();  // shows the spinner for a moment, then more rows
    Task<> ReportWeek();
    void LogTap(std::string_view button);

    void AddRow(const RankedList& summary, std::size_t place);
    void AddTitleRow(const RankedList& summary, std::size_t place);
    Object& CreateRowWithRank(const RankedList& summary, std::size_t place);
    void ShowPopupStoryDetail(int gstoryId);

    int selectRangeTab_ = RankingDao::RANGE_WEEK;
    int selectSummaryTab_ = RankingDao::SUMMARY_STORY;
    bool isByAverage_ = false;
    bool isStale_ = true;
    bool wasOpen_ = false;
    std::map<int, RankedList> rankedLists_{{RankingDao::SUMMARY_TITLE, {"Title", "RankingTitle"}},
                                           {RankingDao::SUMMARY_STORY, {"Story", "RankingStory"}},
                                           {RankingDao::SUMMARY_CHARA, {"Chara", "RankingChara"}}};
    Ref<Object> tabs_;
    Ref<HomeScrolling> homeScrolling_;  // null on the older home screen
    Ref<ScrollView> scrollView_;
    bool wasDragged_ = false;  // the reader has dragged the list since it last added rows
    int dragvalueCount_ = 0;   // frames that the list has spent at its end since that drag
    TaskHandle refillTask_;
};
