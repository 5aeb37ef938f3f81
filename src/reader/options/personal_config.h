// The engine's configuration, with the app's own data about the story that plays: what follows it, and the
// love score. The screen that plays the story installs a PersonalConfig, and the engine works with a clone of
// it. The server's replies to the start and the end of a chapter change the fields of the clone.
#pragma once

#include "reader/options/select_pay_data.h"
#include "story/engine/site/config.h"

class PersonalConfig : public ScriptEngine::Config {
public:
    using SelectPayData = ::SelectPayData;

    // Names of the fields with the user's id and the story's id.
    std::string_view KMOP_UID_PARAM() const override { return "kmop_uid"; }
    std::string_view GSTORY_TYPE_PARAM() const override { return "gstory_type_id"; }

    std::string ToString() const override;  // a text for the log
    std::shared_ptr<Config> Clone() const override { return std::make_shared<PersonalConfig>(*this); }
    void ClearScenario() override;  // forgets what the last reply said about the end and the next chapter
    void Merge(const Config& other) override;  // takes over the fields that `other` has set
    bool IsGoingToFinish() const override { return IsClear == Tribool::TRUE || IsPlayEnd == Tribool::TRUE; }
    using Config::Parse;
    void Parse(const Dictionary& map) override;
    Dictionary ToHash() const override;  // the fields as a dictionary, which Parse can read

    bool IsNextParametersValid() const;  // true if the story ends or has a next script

    void SetSelectPay(const Dictionary& reply);
    // Marks an answer to the current question as paid. `number` counts from 1. `score`: points that the
    // special ending still needs, if known.
    void MarkChoicePaid(int number, std::optional<int> score);
    // Prices of the answers to the question on this sheet. Null if the server has sent none.
    const SelectPayData::selectorData* GetChoiceData(int sheet) const;
    const SelectPayData::selectorData* GetCurrentChoiceData() const;  // prices of the question on the screen
    // The prices of the first `count` answers to the question on the screen. Null for answers that the server
    // hasn't listed. Empty if it has sent no prices for this question.
    std::vector<const SelectPayData::choiceData*> GetCurrentChoiceList(int count) const;

    // Id of the next chapter's script, according to the server's reply. Empty if there is none.
    std::string NextScriptId;
    std::string NextScenarioId;    // id by which requests name the next chapter
    std::string NextGenreId;       // not used
    std::string NextGstoryTypeId;  // id of the story to which the next chapter belongs
    std::string GstoryName;
    std::string ChapterNo;                // number of the chapter that was read
    std::string SecretAlertGstoryTypeId;  // not used
    Tribool IsNextFreePlay{};             // TRUE: the next script doesn't begin with the love score
    Tribool IsClear{};                    // TRUE: the reader has reached an ending
    Tribool IsFreePlayEnd{};              // TRUE: the free part has ended
    Tribool IsPlayEnd{};                  // TRUE: the story ends here
    Tribool IsCompleteEnd{};              // only logged
    Tribool IsOneEndClear{};              // not used
    Tribool IsSerialStory{};              // TRUE: offer the next part of the series
    Tribool IsSecretAlert{};              // not used
    Tribool IsEndTipsDisplay{};           // not used
    Tribool play_limit_popup_flag{};      // TRUE: the next chapter is released later
    int ClearDialogNumber = 0;            // unlocked by the story's end: 1 film, 2 picture, 3 story, 4 voice
    int SecretDialogNumber = 0;           // unlocked in another way: 1 film, 2 picture, 3 story, 4 voice
    int IsPopupDialogType = 0;            // not used
    int RecommendCount = 0;               // after how many stories the app recommends another one
    int RatingPopup = 0;                  // 1: the app may ask for a rating after the story
    int NextPopup = 0;                    // 1: another story is offered after this one
    int GstoryPopup = 0;                  // 1: this story or its next chapter is offered for sale
    int NextChapterPlayPopup = 0;         // 1: the next chapter starts immediately, or a panel offers it
    int TitleId = 0;
    int ChapterId = 0;
    int NextChapterId = 0;
    int GstoryId = 0;
    int MScenarioId = 0;  // id by which requests name the chapter; 0: a developer's own script
    static constexpr int NO_SCORE = std::numeric_limits<int>::min();  // the story has no love score
    int Score = 0;                   // the reader's love score in the story, or NO_SCORE
    int BranchScore = 0;             // the love score at which the story branches
    std::vector<int> ScoreBaseList;  // scores at which the next ranks begin
    std::shared_ptr<const SelectPayData> SelectPay;
    bool IsSelectPayExist = false;  // whether the last reply had prices of choices; only tests read it
};
