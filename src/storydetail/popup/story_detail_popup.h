// The popup with everything about one story, such as its chapters. StoryDetail::Show opens it.
#pragma once

#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "storydetail/popup/story_popup.h"

class StoryDetailPopup : public StoryPopup {
public:
    void Redisplay(int gstoryId) override;

    void OnCloseButton() override;
    void ToggleAccordion();  // folds or unfolds a long list of chapters
    void OnTapPreviousStory();
    void OnTapNextStory();
    void OnTapPrologButton();
    void OnTapDescriptionButton();  // opens a page with help for the story
    void OnTapTitleButton();
    void OnTapTitleGuide();  // opens a web page about the title
    void OnTapCaptionMore();
    void OnTapBulkEvent();        // downloads the whole story
    void MoveScrollStoryChart();  // scrolls to the stories of the series
    void OnTapShereButton();      // shares the story's name in other apps
    void OnTapReview();
    void OnTapBestStory();  // shows or hides the ranks for the reader's favourites
    void OnTapGiftButton();
    void SelectBest(int rank);  // sets the rank among the reader's favourites: 1 to 3; 0 for none

protected:
    const char* EventName() const override { return "StoryDetailPopup"; }
    const char* LoggedRoute() const override;
    std::string TitleText(const std::string& name) const override;
    void SetCaption(const std::string& caption) override;
    void Fill() override;
    void Arrange(bool scrollToStart) override;
    void FadeIn() override;

private:
    void MoveTo(int gstoryId);
    void LimitCaption(bool isOpen);  // shortens the description unless `isOpen`
    void ShowDownload(const GStoryInfoDto& info) const;

    void SetStoryTab();  // creates the list of chapters
    void CreateEpisodeButton(const ChapterInfoDto& chapter, Object& grid);
    void CreateAllEndingsButton(Object& grid);
    void CreateEndingSetButton(std::string_view base, Object& grid, const std::string& name,
                               const std::string& label, int itemId);

    void SetStoryImageTab();
    void SetAlbumTab();  // what the reader can get in the story: pictures, films and voices
    void OpenAlbumItem(const AlbumInfoDto& item);
    void CreateStorySeries();
    void SetReview();
    void ShowGiftButton();
    Task<> OfferGift();
    void ChangeBestStoryIcon();
    Task<> SetBestStoryTask();
    Task<> ShowTutorial();
    std::vector<Tutorial::Step> TutorialSteps(TutorialType kind) const;

    bool isRoll_ = false;  // the popup fades out, to show another story
    bool isOpenCaption_ = false;
    bool isAccordionShrinked_ = true;
    int bestStoryRank_ = 0;
    struct RankChange {
        int story = 0, rank = 0, previousRank = 0;
    };
    std::optional<RankChange> pendingRank_;
    TaskHandle bestStoryTask_;
};
