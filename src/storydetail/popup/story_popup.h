// The base class of a story's popups. It loads the story, shows it, and starts or sells it.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"
#include "storydetail/data/shown_story.h"
#include "storydetail/rules/chapter_button.h"
#include "storydetail/rules/story_buttons.h"

class StoryPopup : public Component {
public:
    // Loads and shows a story: the current story again, or another story.
    virtual void Redisplay(int gstoryId) { Load(gstoryId); }

    virtual void OnCloseButton() { Close(); }
    void OnTapMain();         // runs the main button for the whole story
    void OnTapRead();         // runs the second button: free chapters, or a bundle with the story
    void OnTapLandingPage();  // opens the web page about the story
    void OnFavoriteEvent();

protected:
    void OnUpdate() override {
        if (nextChapterCountdown_) ShowTimeLeft();
    }

    virtual const char* EventName() const = 0;  // name in the event log
    virtual std::string EventParams() const;
    virtual const char* LoggedRoute() const = 0;
    virtual std::string TitleText(const std::string& name) const { return name; }
    virtual Task<> ShowLandingPage(std::string page) const;
    virtual bool HasStars() const;
    virtual void SetCaption(const std::string& caption);
    virtual void Fill() {}                         // fills the parts that only this popup has
    virtual void Arrange(bool scrollToStart) = 0;  // lays out the popup
    virtual void FadeIn();

    void Load(int gstoryId);  // also shows the story; stops a load that still runs
    void Close();
    void FitSheet() const;

    void RunAction(const StoryAction& action);

    const StoryDetailDao& Detail() const { return *detail_; }
    Object& Sheet() const { return *Host().Child("Sheet"); }  // the visible part of the popup
    Object& Sections() const;                                 // the parts below the header, which scroll
    Object& Section(std::string_view path) const;

    int gstoryId = 0;
    Json::Shared<MGstoryDto> mGstoryDto;
    int favorite = 0;  // 1: bookmarked

private:
    Task<> ShowStoryPopupTask(int gstoryId);
    Task<StoryDetailRef> LoadDetail();
    void Show(bool scrollToStart);
    Task<> ReloadWhenOutdated();
    void LogOpening();
    void CloseWithError();

    void SetInformationPanel();
    void ShowTimeLeft() const;
    void ShowOwnership(const Object& header) const;
    void FitName(const Object& header) const;
    void ShowBookmark();
    void ShowStoryButtons();
    void ShowMainButton(const MainButton& button) const;

    void StartStory(const StoryTap::Start& start);
    Task<> RunActionTask(StoryAction action);
    Task<> FavoriteTask();

    ShownStory detail_;
    Countdown nextChapterCountdown_;
    StoryAction mainTap_, readTap_;
    TaskHandle loadTask_, reloadTask_;
};
