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
    void OnTapPrologButton();       // shows the story's prologue in this popup
    void OnTapDescriptionButton();  // opens a page with help for the story
    void OnTapTitleButton();        // opens the page of the story's title
    void OnTapTitleGuide();         // opens a web page about the title
    void OnTapCaptionMore();        // shows the whole description, or shortens it
    void OnTapBulkEvent();          // downloads the whole story
    void MoveScrollStoryChart();    // scrolls to the stories of the series
    void OnTapShereButton();        // shares the story's name in other apps
    void OnTapReview();             // opens the list of reviews
    void OnTapBestStory();          // shows or hides the ranks for the reader's favourites
    void OnTapGiftButton();         // gives the story to a friend
    void SelectBest(int rank);      // sets the rank among the reader's favourites: 1 to 3; 0 for none

protected:
    const char* EventName() const override { return "StoryDetailPopup"; }
    const char* LoggedRoute() const override;
    std::string TitleText(const std::string& name) const override;  // shortens long names of titles
    void SetCaption(const std::string& caption) override;
    void Fill() override;
    void Arrange(bool isToStart) override;
    void FadeIn() override;

private:
    void MoveTo(int gstoryId);       // fades out, then shows another story
    void LimitCaption(bool isOpen);  // shortens the description unless `isOpen`
    // Shows on the button whether the story is stored, and its size.
    void ShowDownload(const GStoryInfoDto& info) const;

    // Chapters
    void SetStoryTab();  // creates the list of chapters
    void CreateEpisodeButton(const ChapterInfoDto& chapter, Object& grid);
    void CreateAllEndingsButton(Object& grid);  // adds the button that sells all endings together
    // Adds a button that sells a set of endings. `itemId`: the set's id in the shop. `base`: the template to
    // copy.
    void CreateSetButton(std::string_view base, Object& grid, const std::string& name,
                         const std::string& label, int itemId);

    // Pictures, series, reviews and other sections
    void SetStoryImageTab();  // fills the section "ImageTab", a row of the story's pictures
    void SetAlbumTab();       // creates the album: pictures, films and voices
    void OpenAlbumItem(const AlbumInfoDto& item);  // plays a film, or shows a picture and its voices
    void CreateStorySeries();                      // lists the stories of the series
    void SetReview();                              // lists some reviews of the story
    void ShowGiftButton();                         // shows the button if the story can be a gift
    Task<> OfferGift();          // asks first, then opens the popup for giving the story to a friend
    void ChangeBestStoryIcon();  // shows the rank on the button
    Task<> SetBestStoryTask();   // sends the chosen rank to the server
    Task<> ShowTutorial();       // explains the popup on the first visit
    std::vector<Tutorial::Step> TutorialSteps(TutorialType kind) const;

    bool isRoll_ = false;              // the popup fades out, to show another story
    bool isOpenCaption_ = false;       // the whole description is shown
    bool isAccordionShrinked_ = true;  // a long list of chapters is folded
    int bestStoryRank_ = 0;            // rank among the reader's favourites; 0 for none
    // A rank that the reader has given to a story.
    struct RankChange {
        int story = 0, rank = 0, previousRank = 0;
    };
    std::optional<RankChange> pendingRank_;  // chosen, but not sent yet
    TaskHandle bestStoryTask_;
};
