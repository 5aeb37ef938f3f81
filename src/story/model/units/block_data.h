// Data for the views that show a story as a scrolling list: all steps up to the next question.
#pragma once

#include "story/model/units/current_units.h"

namespace ScriptEngine {

enum class PlayStatus { None, Playing, Finished, Error };

// Called with the index of the reader's choice among all children of the ArticleSelector.
using SelectChoiceHandler = std::function<void(int)>;

// One reading step: its text, question and music.
struct Line {
    std::shared_ptr<ArticleText> articleText;
    std::shared_ptr<ArticleSelector> articleSelector;  // only set on the step with the question
    std::shared_ptr<ArticleSound> articleBgm;          // the music

    explicit Line(const CurrentUnits& current);
};

// All pictures on the stage at one step, not only one.
struct Image {
    std::vector<std::string> imageName;  // names of the pictures, from back to front

    explicit Image(const CurrentUnits& current);
};

// The steps of a novel: texts without pictures.
struct NovelBlockData {
    SelectChoiceHandler CallBack_SelectChoice;  // answers the question at the end of the block
    PlayStatus playStatus = PlayStatus::None;   // Finished: the story ends here
    std::vector<Line> Lines;
};

// The steps of a chat or a comic: texts with pictures.
struct ChatBlockData {
    SelectChoiceHandler CallBack_SelectChoice;  // answers the question at the end of the block
    PlayStatus playStatus = PlayStatus::None;   // Finished: the story ends here
    std::vector<Line> Lines;
    std::vector<Image> Images;  // one for each line
};

}  // namespace ScriptEngine
