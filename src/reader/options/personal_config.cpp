/*
 * Moves the app's story data between replies, configs and JSON. Tables pair each field's name with
 * a member pointer, and Parse, Merge and ToHash walk through them, so that fields of three types
 * share one loop. Scores, ranks, the story's id and name, and the paying flag follow rules of
 * their own and are handled outside the tables. The prices of choices are kept apart, in a shared
 * constant object that is replaced as a whole when it changes.
 */
#include "reader/options/personal_config.h"

#include "platform/enum_names.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"
#include "story/model/units/json_values.h"

namespace {

using Field = std::variant<std::string PersonalConfig::*, PersonalConfig::Tribool PersonalConfig::*,
                           int PersonalConfig::*>;
using FieldList = std::vector<std::pair<std::string_view, Field>>;

// Fields that are read from replies, merged, and written to JSON in this order.
const FieldList& Carried() {
    // Built once, at the first call. A row here is enough for a field to be read, merged and
    // written, but ClearScenario has its own lists: a field that must be forgotten between
    // chapters has to be added there too.
    static const FieldList fields{
        {"next_script_id", &PersonalConfig::NextScriptId},
        {"next_scenario_id", &PersonalConfig::NextScenarioId},
        {"next_genre_id", &PersonalConfig::NextGenreId},
        {"next_gstory_type_id", &PersonalConfig::NextGstoryTypeId},
        {"next_free_play_flag", &PersonalConfig::IsNextFreePlay},
        {"clear_flag", &PersonalConfig::IsClear},
        {"free_play_end_flag", &PersonalConfig::IsFreePlayEnd},
        {"scenario_play_end_flag", &PersonalConfig::IsPlayEnd},
        {"scenario_complete_end_flag", &PersonalConfig::IsCompleteEnd},
        {"one_end_clear_flag", &PersonalConfig::IsOneEndClear},
        {"popup_dialog_type", &PersonalConfig::IsPopupDialogType},
        {"serial_gstory_flag", &PersonalConfig::IsSerialStory},
        {"chapter_no", &PersonalConfig::ChapterNo},
        {"recommend_count", &PersonalConfig::RecommendCount},
        {"next_popup_flag", &PersonalConfig::NextPopup},
        {"gstory_popup_flag", &PersonalConfig::GstoryPopup},
        {"next_chapter_play_popup_flag", &PersonalConfig::NextChapterPlayPopup},
        {"rating_popup_flag", &PersonalConfig::RatingPopup},
        {"title_id", &PersonalConfig::TitleId},
        {"chapter_id", &PersonalConfig::ChapterId},
        {"next_chapter_id", &PersonalConfig::NextChapterId},
        {"m_scenario_id", &PersonalConfig::MScenarioId},
    };
    return fields;
}

// Fields that are only read from replies. They aren't merged or written, because they matter only when the
// reply arrives.
const FieldList& ReadOnly() {
    static const FieldList fields{
        {"secret_alert_flag", &PersonalConfig::IsSecretAlert},
        {"secret_alert_gstory_type_id", &PersonalConfig::SecretAlertGstoryTypeId},
        {"end_tips_display_flag", &PersonalConfig::IsEndTipsDisplay},
        {"clear_dialog_type", &PersonalConfig::ClearDialogNumber},
        {"secret_dialog_type", &PersonalConfig::SecretDialogNumber},
        {"play_limit_popup_flag", &PersonalConfig::play_limit_popup_flag},
    };
    return fields;
}

constexpr std::string_view SCORE_PARAM = "score", BRANCH_PARAM = "branch_score",
                           SCORE_BASE_PARAM = "score_base_list", GSTORY_NAME_PARAM = "title_name",
                           PAYMENT_USER_PARAM = "payment_user_flag";
constexpr int NO_BRANCH = 9;

}  // namespace

void PersonalConfig::Parse(const Dictionary& map) {
    Config::Parse(map);
    // std::visit finds out which type of member a row points to, so each value is read as a
    // string, a Tribool or an int. A new type of field needs another alternative in Field.
    for (const FieldList* list : {&Carried(), &ReadOnly()}) {
        for (const auto& [key, field] : *list)
            std::visit([&, key = key](auto member) { AssignFromDictionary(map, key, this->*member); }, field);
    }
    AssignFromDictionary(map, SCORE_PARAM, Score, NO_SCORE);
    AssignFromDictionary(map, BRANCH_PARAM, BranchScore, NO_BRANCH);
    AssignFromDictionary(map, GSTORY_TYPE_PARAM(), GstoryId);
    AssignFromDictionary(map, GSTORY_NAME_PARAM, GstoryName);
    // The paying flag belongs to the user's state, not to this config. It starts with the current
    // value, so that a reply without the field can leave it as it is. Only TRUE counts as paying.
    Tribool isPaying = User().isPaying ? Tribool::TRUE : Tribool::FALSE;
    AssignFromDictionary(map, PAYMENT_USER_PARAM, isPaying);
    EditUser().isPaying = isPaying == Tribool::TRUE;
    const auto* ranks = map.if_contains(SCORE_BASE_PARAM);
    // Without ranks in the reply, the old ones stay. This leaves the function, so anything that
    // must be read from every reply belongs above it.
    if (!ranks || !ranks->is_array() || ranks->get_array().empty()) return;
    ScoreBaseList.clear();
    // A rank that can't be read as a number becomes 0 instead of being left out, so the others
    // keep their places: "30", "x", "70" gives 30, 0, 70.
    for (const auto& rank : ranks->get_array())
        ScoreBaseList.push_back(
            ScriptEngine::ToInt(ScriptEngine::StringParse(rank).value_or("")).value_or(0));
}

PersonalConfig::Dictionary PersonalConfig::ToHash() const {
    Dictionary map = Config::ToHash();
    for (const auto& [key, field] : Carried())
        std::visit([&, key = key](auto member) { AssignToDictionary(map, key, this->*member); }, field);
    // The base class may have written the story's id under this name already; its value then takes
    // precedence over GstoryId.
    if (!map.contains(GSTORY_TYPE_PARAM())) AssignToDictionary(map, GSTORY_TYPE_PARAM(), GstoryId);
    if (!ScoreBaseList.empty()) map[SCORE_BASE_PARAM] = boost::json::value_from(ScoreBaseList);
    AssignToDictionary(map, GSTORY_NAME_PARAM, GstoryName);
    AssignToDictionary(map, ERROR_PARAM, Error);
    return map;
}

void PersonalConfig::Merge(const Config& other) {
    Config::Merge(other);
    const auto* personal = dynamic_cast<const PersonalConfig*>(&other);
    // Another kind of Config has none of the fields that follow, so only the base class's part is
    // merged.
    if (!personal) return;
    for (const auto& [key, field] : Carried())
        std::visit([&](auto member) { CopyIfSet(this->*member, personal->*member); }, field);
    CopyIfSet(GstoryId, personal->GstoryId);
    CopyIfSet(GstoryName, personal->GstoryName);
    // Scores and ranks are copied even if `other` has none. Otherwise a story without a love score
    // would keep the last one's: ranks 30 and 70 merged with an empty list leave an empty list.
    Score = personal->Score;
    BranchScore = personal->BranchScore;
    ScoreBaseList = personal->ScoreBaseList;
}

// Resets only what is listed here and in the base class. Scores, ranks, TitleId and the popup
// numbers, such as NextPopup, keep their values.
void PersonalConfig::ClearScenario() {
    Config::ClearScenario();
    for (std::string* text : {&ChapterNo, &NextScriptId, &NextScenarioId, &NextGenreId, &NextGstoryTypeId})
        text->clear();
    for (Tribool* flag : {&play_limit_popup_flag, &IsFreePlayEnd, &IsPlayEnd, &IsCompleteEnd, &IsOneEndClear,
                          &IsNextFreePlay, &IsClear, &IsSerialStory})
        *flag = Tribool::FALSE;
    // This changes the user's state, which outlives this config. A Parse that follows therefore
    // starts with a reader who doesn't pay.
    EditUser().isPaying = false;
}

bool PersonalConfig::IsNextParametersValid() const {
    // An ending needs no next script. Otherwise both the story's id and the script's id must be
    // there; a missing NextScenarioId doesn't matter here.
    return IsGoingToFinish() || (!NextGstoryTypeId.empty() && !NextScriptId.empty());
}

// Without a love score, the log shows the lowest int as the score, since NO_SCORE is printed like
// any other number.
std::string PersonalConfig::ToString() const {
    return Config::ToString() +
           fmt::format("\tnext_type={}, next_script={}, next_scenario={}\n", NextGstoryTypeId, NextScriptId,
                       NextScenarioId) +
           fmt::format("\tclear={}, free_play_end={}, play_end={}, complete_end={}\n", EnumName(IsClear),
                       EnumName(IsFreePlayEnd), EnumName(IsPlayEnd), EnumName(IsCompleteEnd)) +
           fmt::format("\tbgm={}, score={}/{}, scorelist={}\n", EnumName(EnableBgm), Score, BranchScore,
                       fmt::join(ScoreBaseList, " ")) +
           fmt::format("\trecommendCount={}, ratingPopup={}, nextPopup={}, gstoryPopup={}\n", RecommendCount,
                       RatingPopup, NextPopup, GstoryPopup) +
           fmt::format("\tnextChapterPlayPopup={}, titleId={}, chapterId={}\n", NextChapterPlayPopup, TitleId,
                       ChapterId) +
           fmt::format("\tnext_chapterId = {}, gstoryId={}, mScenarioId={}\n", NextChapterId, GstoryId,
                       MScenarioId) +
           fmt::format(", gstoryName={}\tchapter_no={}", GstoryName, ChapterNo);
}

// Replaces the earlier prices even if the reply has none. The new object is filled before
// SelectPay points to it, so whoever still holds the old one sees no change.
void PersonalConfig::SetSelectPay(const Dictionary& reply) {
    IsSelectPayExist = SelectPayData::checkExist(reply);
    auto data = std::make_shared<SelectPayData>();
    data->DicToObj(reply);
    SelectPay = std::move(data);
}

void PersonalConfig::MarkChoicePaid(int number, std::optional<int> score) {
    const SelectPayData::selectorData* current = GetCurrentChoiceData();
    if (!current) return;
    // SelectPay points to constant data, so the change is made in a new object that then takes its
    // place. `current` points into the old one and must not be used after that.
    auto data = std::make_shared<SelectPayData>(*SelectPay);
    // `at` throws for an unknown key, so this relies on a question's sheet_id being the key under
    // which it was found.
    for (SelectPayData::choiceData& choice : data->scenario_choice_list->at(current->sheet_id).choice_list)
        if (choice.choice_answer == number) choice.is_exchange = SelectPayData::E_ExChangedFlg::exchanged;
    // Without a new score, the copied one stays.
    if (score) data->scenario_choice_score = *score;
    SelectPay = std::move(data);
}

// The result points into SelectPay. Don't keep it across SetSelectPay or MarkChoicePaid, which
// replace that object and may destroy it.
const SelectPayData::selectorData* PersonalConfig::GetChoiceData(int sheet) const {
    if (!SelectPay || !SelectPay->scenario_choice_list) return nullptr;
    const auto found = SelectPay->scenario_choice_list->find(sheet);
    return found == SelectPay->scenario_choice_list->end() ? nullptr : &found->second;
}

const SelectPayData::selectorData* PersonalConfig::GetCurrentChoiceData() const {
    auto* handler = ScriptEngine::StoryHandler::Singleton();
    // Without a story handler there is no current sheet, which gives the same null as a question
    // without prices.
    return handler ? GetChoiceData(handler->Player().CurrentSheetNumber()) : nullptr;
}

std::vector<const SelectPayData::choiceData*> PersonalConfig::GetCurrentChoiceList(int count) const {
    std::vector<const SelectPayData::choiceData*> choices;
    const SelectPayData::selectorData* selector = GetCurrentChoiceData();
    // Answers count from 1, so answer n is at index n - 1. A count of 3 gives three entries, where
    // null keeps the place of an unlisted answer; without a selector the loop doesn't run at all.
    for (int number = 1; selector && number <= count; ++number)
        choices.push_back(selector->GetChoice(number));
    return choices;
}
