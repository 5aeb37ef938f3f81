// The choices of a chapter that cost hearts, from the reply to the start of the chapter.
#pragma once

struct SelectPayData {
    using Dictionary = boost::json::object;

    // Names of fields in the server's reply.
    static constexpr std::string_view KEY_SELECT_PAY_LIST = "scenario_choice_list";
    static constexpr std::string_view KEY_SELECT_PAY_TUTO = "scenario_choice_tutorial";
    static constexpr std::string_view KEY_CHOICE_STORY_FLAG = "scenario_choice_story_flag";  // not used
    static constexpr std::string_view KEY_CHOICE_SCORE_FLAG = "scenario_choice_score_flag";
    static constexpr std::string_view KEY_CHOICE_STORY_END_NAME = "scenario_choice_story_end_name";
    static constexpr std::string_view KEY_CHICE_SCORE = "scenario_choice_score";

    enum class E_ExChangedFlg { not_exchanged, exchanged };
    // Whether the reader has bought all answers of the story.
    enum class E_AllChoiceExchangeStoryFlg { not_all_choice_exchange_story, all_choice_exchange_story };

    struct choiceData {                // an answer and its price
        int choice_answer = 0;         // number of the answer, from 1
        int heart_number = 0;          // price; 0 if free
        E_ExChangedFlg is_exchange{};  // whether the reader has bought this answer
        E_AllChoiceExchangeStoryFlg is_all_choice_exchange_story{};
        int after_sale_heart_number = -1;  // price during a sale; -1: no sale
    };
    struct selectorData {  // a question and its answers
        int sheet_id = 0;
        std::vector<choiceData> choice_list;

        const choiceData* GetChoice(int number) const;  // null if the server hasn't listed it
    };
    struct selectorTutorialData {     // how the tutorial about prices starts, and what it gives
        int sheet_id = 0;             // the sheet whose question starts the tutorial
        int add_heart_number = 0;     // hearts that the reader gets as a present
        int force_choice_answer = 0;  // the only answer that can be chosen, from 1
    };

    std::optional<std::map<int, selectorData>> scenario_choice_list;  // questions with prices, by sheet_id
    std::optional<selectorTutorialData> scenario_choice_tutorial;
    bool scenario_choice_story_flag = false;     // not used
    bool scenario_choice_score_flag = false;     // whether to show scenario_choice_score
    std::string scenario_choice_story_end_name;  // name of the special ending
    int scenario_choice_score = 0;               // points that are still missing for the special ending

    static bool checkExist(const Dictionary& reply) { return reply.contains(KEY_SELECT_PAY_LIST); }
    static bool checkTutoExist(const Dictionary& reply) { return reply.contains(KEY_SELECT_PAY_TUTO); }
    void DicToObj(const Dictionary& reply);  // reads all members from the reply
};
