// What the views that show a story as a scrolling list get: all steps up to the next question.
#pragma once

#include "story/model/units/current_units.h"

namespace ScriptEngine {

enum class PlayStatus { None, Playing, Finished, Error };

// Takes the index of the chosen choice among the selector's children.
using SelectChoiceHandler = std::function<void(int)>;

// One step.
struct Line {
    std::shared_ptr<ArticleText> articleText;
    std::shared_ptr<ArticleSelector> articleSelector;  // only on the step that asks
    std::shared_ptr<ArticleSound> articleBgm;

    explicit Line(const CurrentUnits& current);
};

// The pictures on the stage at one step.
struct Image {
    std::vector<std::string> imageName;  // back to front

    explicit Image(const CurrentUnits& current);
};

struct NovelBlockData {
    SelectChoiceHandler CallBack_SelectChoice;
    PlayStatus playStatus = PlayStatus::None;
    std::vector<Line> Lines;
};

struct ChatBlockData {
    SelectChoiceHandler CallBack_SelectChoice;
    PlayStatus playStatus = PlayStatus::None;
    std::vector<Line> Lines;
    std::vector<Image> Images;  // one for each line
};

}  // namespace ScriptEngine
