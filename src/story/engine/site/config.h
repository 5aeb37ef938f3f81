// The configuration of one story run: the reader, the story, and its files. Screens pass it on as a JSON
// object.
#pragma once

#include "story/engine/site/site_config.h"
#include "story/model/units/json_values.h"

namespace ScriptEngine {

class Config {
public:
    enum class Tribool { NONE = 0, TRUE = 1, FALSE = -1 };  // NONE: not set
    BOOST_DESCRIBE_NESTED_ENUM(Tribool, NONE, TRUE, FALSE)
    enum class Language { NONE, JAPANESE, ENGLISH };
    BOOST_DESCRIBE_NESTED_ENUM(Language, NONE, JAPANESE, ENGLISH)
    using Dictionary = boost::json::object;

    // Keys of the fields below in the JSON object.
    static constexpr std::string_view TEMP_DIR = "temp_dir";
    static constexpr std::string_view TEMP_AUDIO_DIR = "temp_audio_dir";
    static constexpr std::string_view DOMAIN_PARAM = "domain";  // key of ApiUrl
    static constexpr std::string_view SOURCE_PARAM = "source";  // key of SrcUrl
    static constexpr std::string_view DISPLAY_FIT_PARAM = "display_fit";
    static constexpr std::string_view SCENARIO_PARAM = "scenario_id";
    static constexpr std::string_view SHEET_PARAM = "sheet_number";
    static constexpr std::string_view SHEET_LABEL = "sheet_label";
    static constexpr std::string_view CHOICE_PARAM = "choice_answer";  // key of Choiced
    static constexpr std::string_view HISTORY_PARAM = "player_history";
    static constexpr std::string_view LANGUAGE_PARAM = "language";
    static constexpr std::string_view FIRST_NAME_PARAM = "first_name";
    static constexpr std::string_view LAST_NAME_PARAM = "last_name";
    static constexpr std::string_view ENABLE_BGM_PARAM = "bgm_flag";
    static constexpr std::string_view ERROR_PARAM = "error_code";

    // The configuration that each run starts with. A reader screen replaces it by one of its own class.
    static const std::shared_ptr<Config>& Instance();
    static void SetInstance(std::shared_ptr<Config> config);

    virtual ~Config() = default;
    virtual std::string_view KMOP_UID_PARAM() const { return "vid"; }            // key of the reader's id
    virtual std::string_view GSTORY_TYPE_PARAM() const { return "story_type"; }  // key of the story's id

    virtual std::string ToString() const;  // for a log
    virtual std::shared_ptr<Config> Clone() const { return std::make_shared<Config>(*this); }
    virtual void ClearScenario();  // resets the story, the position in it, and the error
    // Copies the values that are set in `other`, except GotoScenarioId, SheetLabel and Error.
    virtual void Merge(const Config& other);
    virtual bool IsGoingToFinish() const { return false; }  // true: the run ends in the next frame

    virtual void Parse(const Dictionary& map);  // sets the fields in `map`; a missing SheetNumber becomes 0
    void Parse(std::string_view json);          // ignores invalid text
    virtual Dictionary ToHash() const;          // the values that are needed to resume the story, as JSON
    std::string ToJson() const { return boost::json::serialize(ToHash()); }

    // Strings are empty if they aren't set.
    std::string TempDir;       // the folder of the story's files
    std::string TempAudioDir;  // the folder of the story's sounds and movies
    std::string ApiUrl;
    std::string SrcUrl;   // the address of the server for pictures and story files; not used
    std::string KmopUid;  // the reader's id
    DisplayFitCode DisplayFit = DisplayFitCode::NONE;
    std::string GstoryTypeId;    // the story's id
    std::string ScenarioId;      // the id of the current script
    std::string GotoScenarioId;  // the id of the next script to play
    int SheetNumber = 0;         // the sheet to resume at; 0: start
    std::string SheetLabel;      // the step to resume at, by its label
    Dictionary Choiced;          // {"3": "2"}: in sheet 3, the reader made the second choice
    Dictionary History;          // labels of the steps that were read, by story
    std::string Error;           // an error code as text; "0": none
    std::string UserFirstName;
    std::string UserLastName;
    Tribool EnableBgm = Tribool::NONE;  // whether stories play music, effects and voices
    Language TextLanguage = Language::NONE;

protected:
    // If the key is missing, `value` stays unchanged, but an int becomes `otherwise`.
    static void AssignFromDictionary(const Dictionary& map, std::string_view key, std::string& value);
    static void AssignFromDictionary(const Dictionary& map, std::string_view key, int& value,
                                     int otherwise = 0);
    static void AssignFromDictionary(const Dictionary& map, std::string_view key, Dictionary& value);
    static void AssignFromDictionary(const Dictionary& map, std::string_view key, Tribool& value);

    // Values that aren't set are left out.
    static void AssignToDictionary(Dictionary& map, std::string_view key, const std::string& value);
    static void AssignToDictionary(Dictionary& map, std::string_view key, int value);
    static void AssignToDictionary(Dictionary& map, std::string_view key, const Dictionary& value);
    static void AssignToDictionary(Dictionary& map, std::string_view key, Tribool value);

    template <class Value>
    static void CopyIfSet(Value& value, const Value& other) {
        if constexpr (requires { other.empty(); }) {
            if (!other.empty()) value = other;
        } else {
            if (other != Value{}) value = other;
        }
    }
};

}  // namespace ScriptEngine
