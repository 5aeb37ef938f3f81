// The rankings: titles, stories and characters, by the week or by the month. Each list shows its first rows;
// the others come when the reader pulls at its end.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "platform/ui/ui.h"

class HomeScrolling;
class ScrollView;

class RankingContainer : public Component {
public:
    void OnWeekTab() { SelectRange(RankingDao::RANGE_WEEK); }
    void OnMonthTab() { SelectRange(RankingDao::RANGE_MONTH); }
    void OnTitleTab() { OnSummaryTab(RankingDao::SUMMARY_TITLE); }
    void OnStoryTab() { OnSummaryTab(RankingDao::SUMMARY_STORY); }
    void OnCharaTab() { OnSummaryTab(RankingDao::SUMMARY_CHARA); }
    void OnChangePullDown();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnUpdate() override;

private:
    struct Summary {
        std::string_view grid, button;  // "Title": "TitleGrid" and "TitleTab"; its name in the event log
        RankingDao::List rows;
        std::size_t shown = 0;  // so many are there, or were left out
    };
    Color Accent() const;
    Object& Grid(const Summary& summary) const;

    void PinTabs();
    void ShowPinned(bool shown);
    void SelectRange(int range);
    void OnSummaryTab(int summary);
    void MarkTabs() const;
    void NotePlace(bool isOtherList) const;
    bool IsFirstList() const;
    void SetRanking();
    void Rebuild(std::string button);
    Task<> RebuildTask(std::string button);
    void ShowMore(Summary& summary);
    Task<> ReadMore();
    Task<> ReportWeek();
    void Report(std::string_view button);

    void CreateBanner(const Summary& summary, std::size_t place);
    void CreateTitle(const Summary& summary, std::size_t place);
    Object& MakeRow(const Summary& summary, std::size_t place);
    void ShowPopupStoryDetail(int gstoryId);

    int selectRangeTab_ = RankingDao::RANGE_WEEK;
    int selectSummaryTab_ = RankingDao::SUMMARY_STORY;
    bool isByAverage_ = false;
    bool isStale_ = true;  // the lists show another choice than this
    bool wasOpen_ = false;
    std::map<int, Summary> summaries_{{RankingDao::SUMMARY_TITLE, {"Title", "RankingTitle"}},
                                      {RankingDao::SUMMARY_STORY, {"Story", "RankingStory"}},
                                      {RankingDao::SUMMARY_CHARA, {"Chara", "RankingChara"}}};
    Ref<Object> tabs_;
    Ref<HomeScrolling> home_;   // the renewed one
    Ref<ScrollView> list_;      // the page's
    bool mayReadMore_ = false;  // since the reader has moved the list
    int dragvalueCount_ = 0;    // frames at its end
    TaskHandle building_;
};
