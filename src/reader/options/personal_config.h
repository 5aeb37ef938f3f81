// The engine's configuration, with the app's own data about the story that plays: what follows it, and the
// love score. The screen that plays the story installs a PersonalConfig, and the engine works with clones of
// it. The server's replies to the start and the end of a chapter change the fields.
#pragma once

#include "reader/options/select_pay_data.h"
#include "story/engine/site/config.h"

class PersonalConfig : public ScriptEngine::Config {
public:
    using SelectPayData = ::SelectPayData;

    std::string_view KMOP_UID_PARAM() const override { return "kmop_uid"; }
    std::string_view GSTORY_TYPE_PARAM() const override { return "gstory_type_id"; }

    std::string ToString() const override;
    std::shared_ptr<Config> Clone() const override { return std::make_shared<PersonalConfig>(*this); }
    void ClearScenario() override;
    void Merge(const Config& other) override;
    bool IsGoingToFinish() const override { return IsClear == Tribool::TRUE || IsPlayEnd == Tribool::TRUE; }
    using Config::Parse;
    void Parse(const Dictionary& map) override;
    Dictionary ToHash() const override;

    bool IsNextParametersValid() const;

    void SetSelectPay(const Dictionary& reply);
    // Marks an answer to the current question as paid. `number` counts from 1. `score`: points that the
    // special ending still needs, if known.
    void MarkChoicePaid(int number, std::optional<int> score);
    // The prices of the choices on a sheet, which is a numbered part of the script. Null or an empty list if
    // the server has sent none for it. Otherwise the list has an entry for each choice, null if the server
    // hasn't listed the choice.
    const SelectPayData::selectorData* GetChoiceData(int sheet) const;
    const SelectPayData::selectorData* GetCurrentChoiceData() const;
    std::vector<const SelectPayData::choiceData*> GetCurrentChoiceList(int count) const;

    std::string NextScriptId;
    std::string NextScenarioId;
    std::string NextGenreId;
    std::string NextGstoryTypeId;
    std::string GstoryName;
    std::string ChapterNo;
    std::string SecretAlertGstoryTypeId;
    Tribool IsNextFreePlay{};
    Tribool IsClear{};
    Tribool IsFreePlayEnd{};
    Tribool IsPlayEnd{};
    Tribool IsCompleteEnd{};
    Tribool IsOneEndClear{};
    Tribool IsSerialStory{};
    Tribool IsSecretAlert{};
    Tribool IsEndTipsDisplay{};
    Tribool play_limit_popup_flag{};
    int ClearDialogNumber = 0;   // notice to show, see NSecretDialog::Show
    int SecretDialogNumber = 0;  // notice to show, see NSecretDialog::Show
    int IsPopupDialogType = 0;
    int RecommendCount = 0;  // number of stories after which the app recommends another
    // These four are 1 if the popup follows the story. RatingPopup asks for stars.
    int RatingPopup = 0;
    int NextPopup = 0;
    int GstoryPopup = 0;
    int NextChapterPlayPopup = 0;
    int TitleId = 0;
    int ChapterId = 0;
    int NextChapterId = 0;
    int GstoryId = 0;
    int MScenarioId = 0;
    static constexpr int NO_SCORE = std::numeric_limits<int>::min();
    int Score = 0;
    int BranchScore = 0;
    std::vector<int> ScoreBaseList;  // scores at which the next ranks begin
    std::shared_ptr<const SelectPayData> SelectPay;
    bool IsSelectPayExist = false;
};
