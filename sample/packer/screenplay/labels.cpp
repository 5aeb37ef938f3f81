/*
 * Goes through the statements once and remembers the labels that nothing has named since they
 * appeared; meeting such a label again is a mistake.
 */
#include "sample/packer/screenplay/labels.h"

namespace StoryPacker {

bool CheckLabels(const Screenplay& screenplay, Mistakes& mistakes) {
    std::map<std::string, int> lines;  // label -> its line, until a jump or choice names the label
    bool isGood = true;
    for (const auto& [line, act] : screenplay.statements) {
        if (const auto* jump = std::get_if<Jump>(&act)) lines.erase(jump->label);
        if (const auto* question = std::get_if<Question>(&act))
            for (const Choice& choice : question->choices) lines.erase(choice.label);
        const auto* label = std::get_if<Label>(&act);
        if (!label) continue;
        const auto [first, isNew] = lines.try_emplace(label->name, line);
        if (isNew) continue;
        isGood = false;
        mistakes.insert({screenplay.file, line,
                         fmt::format("the label \"{}\" is already in line {}, so this one is never reached",
                                     label->name, first->second)});
    }
    return isGood;
}

}  // namespace StoryPacker
