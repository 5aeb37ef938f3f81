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
    void OnFavoriteEvent();   // sets or removes the bookmark

protected:
    void OnUpdate() override {
        if (nextChapterCountdown_) ShowRemaining();
    }

    // Different in each type of popup.
    virtual const char* EventName() const = 0;    // name in the event log
    virtual std::string EventParams() const;      // details in the event log
    virtual const char* LoggedRoute() const = 0;  // from where a story is started, for the event log
    // Returns the title's name as the popup shows it.
    virtual std::string TitleText(const std::string& name) const { return name; }
    // Shows the page that the server wants to show before the story.
    virtual Task<> ShowLandingPage(std::string page) const;
    virtual bool HasStars() const;                        // whether the story's rating is shown
    virtual void SetCaption(const std::string& caption);  // shows the story's description
    virtual void Fill() {}                                // fills the parts that only this popup has
    virtual void Arrange(bool isToStart) = 0;  // lays out the popup; `isToStart` scrolls to its start
    virtual void FadeIn();

    void Load(int gstoryId);  // loads and shows this story; a load that still runs is stopped
    void Close();
    void FitSheet() const;  // fits the popup's height to its contents

    void RunAction(const StoryAction& action);  // runs a button's action, such as starting a chapter

    const StoryDetailDao& Detail() const { return *detail_; }  // the server's data about the story
    Object& Sheet() const { return *Host().Child("Sheet"); }   // the visible part of the popup
    Object& Sections() const;                                  // the parts below the header, which scroll
    Object& Section(std::string_view path) const;              // the object at `path` in Sections()

    int gstoryId = 0;                     // the story that the popup shows
    Json::Shared<MGstoryDto> mGstoryDto;  // this story in the catalogue
    int favorite = 0;                     // 1: bookmarked

private:
    Task<> ShowStoryPopupTask(int gstoryId);  // loads the story, then shows it
    Task<StoryDetailRef> LoadDetail();
    void Show(bool isToStart);  // shows the loaded story; `isToStart` scrolls to its start
    // Loads the story again after a purchase, or when a sale or a waiting time ends.
    Task<> ReloadWhenOutdated();
    void LogOpening();
    void CloseWithError();  // closes, and tells the reader that the story couldn't be loaded

    void SetInformationPanel();                      // fills the header
    void ShowRemaining() const;                      // shows the time until the next chapter opens
    void ShowOwnership(const Object& header) const;  // shows whether the reader owns the story
    void FitName(const Object& header) const;        // fits long names into the header
    void ShowBookmark();                             // shows on the button whether the story is bookmarked
    void ShowStoryButtons();                         // shows the two buttons for the whole story
    void ShowMainButton(const MainButton& button) const;

    void StartStory(const StoryTap::Start& start);  // starts a chapter of the story
    Task<> RunActionTask(StoryAction action);       // runs an action that first asks the reader
    Task<> FavoriteTask();                          // sends the changed bookmark to the server

    ShownStory detail_;  // the server's data about the story
    Countdown nextChapterCountdown_;
    StoryAction mainTap_, readTap_;  // actions of the two buttons for the whole story
    TaskHandle loadTask_, reloadTask_;
};
