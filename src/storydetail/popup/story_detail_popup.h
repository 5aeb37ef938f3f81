// The popup of one story. Others open it through storydetail.h.
#pragma once

#include "platform/ui/ui.h"
#include "shell/popups/popup_panel.h"
#include "storydetail/rules/chapter_button.h"
#include "storydetail/rules/story_buttons.h"

class StoryDetailPopup : public Component {
public:
    void ShowStoryDetailPopup(int gstoryId);
    void ShowStoryDetailPopupFromBookshelf(int gstoryId);
    void ShowStoryDetailPopupFromCampaign(int gstoryId);
    // Loads a story in place: this one again, or another.
    void Redisplay(int gstoryId);

    void OnCloseButton();
    void OnTapMain();
    void OnTapRead();
    void OnTapCaptionMore();
    void ToggleAccordion();
    void OnTapPreviousStory();
    void OnTapNextStory();
    void OnTapPrologButton();
    void OnFavoriteEvent();

private:
    // Loading
    void Load(int gstoryId);
    Task<> ShowStoryPopupTask(int gstoryId);
    void ReportView();
    Task<> Fail();
    void RedisplayAnimation(bool isErase, int gstoryId = 0);
    void PopupPanelFinish();
    void MoveTo(int gstoryId);
    void InitBookshelfFlag() const;
    void Close();

    // What it shows
    void SetInformationPanel();
    void SetPossession(const Object& header) const;
    void FitName(const Object& header) const;
    void SetFavorite();
    void SetCaption();
    void LimitCaption(bool isOpen);
    void SetStoryButtons();
    void SetMainButton(const MainButton& button) const;
    void SetStoryTab();
    void CreateEpisodeButton(const ChapterInfoDto& chapter, Object& grid);
    void CreateEndSets(Object& grid);
    void CreateSetButton(std::string_view base, Object& grid, const std::string& name, std::string label,
                         int itemId);
    void AdjustPosition(bool isToStart);
    void FitSheet() const;
    Task<> CountDown();

    // What taps do
    void Do(const StoryAction& action);
    static bool IsPossible(const StoryAction& action);
    void StartStory(const StoryTap::Start& start);
    Task<> StartPlayLimitFirstStory(int scenarioId, int chapterId);
    void LeaveFor(int scenarioId);
    Task<> FavoriteTask();
    void sendTapLogOfTapBuyRouteStartStory(int scenarioId);
    void clearTapLogOfBuyRoute() const;

    Object& Sheet() const { return *Host().Child("Sheet"); }
    Object& Sections() const;
    Object& Section(std::string_view path) const;

    const int place_ = *PopupPanel::popupCount + 1;  // in the stack of popups
    int gstoryId = 0;
    Json::Shared<MGstoryDto> mGstoryDto;
    StoryAction mainTap_, readTap_;
    int favorite = 0;                      // 1: kept to read later
    std::map<int, int> changeFavoriteDic;  // story -> its mark, of those changed here
    bool isBookshelf = false, isCampaign = false;
    bool isRoll = false;   // on its way to another story
    bool isErase = false;  // the fade that runs leads there
    int moveGstoryId = 0;
    bool isOpenCaption = false;
    bool isAccordionShrinked = true;  // a long list of chapters shows its first ones only
    TaskHandle loading_, countDown_;
};
