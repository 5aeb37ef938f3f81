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
    std::shared_ptr<ArticleSelector> articleSelector;  // null if this step asks nothing
    std::shared_ptr<ArticleSound> articleBgm;

    explicit Line(const CurrentUnits& current);
};

// The pictures on the stage at one step.
struct Image {
    std::vector<std::string> imageName;  // from back to front

    explicit Image(const CurrentUnits& current);
};

// The steps of a novel: texts without pictures.
struct NovelBlockData {
    SelectChoiceHandler CallBack_SelectChoice;  // answers the question at the end of the block
    PlayStatus playStatus = PlayStatus::None;   // Finished if the story ends here, else Playing
    std::vector<Line> Lines;
};

// The steps of a chat or a comic: texts with pictures.
struct ChatBlockData {
    SelectChoiceHandler CallBack_SelectChoice;
    PlayStatus playStatus = PlayStatus::None;
    std::vector<Line> Lines;
    std::vector<Image> Images;  // one for each line
};

}  // namespace ScriptEngine
