/*
 * Walks through the statements with a stack of open conditions, to check that each "> else" and ">
 * end" has its "> if" and that none are nested. Only if this finds no mistake, a second pass
 * compares the marks with those of the choices further up.
 */
#include "sample/packer/screenplay/conditions.h"

namespace StoryPacker {
namespace {

// Reports conditions with a mark that no earlier choice has.
void CheckMarks(const Screenplay& screenplay, Mistakes& mistakes) {
    // Grows along with the statements, so a choice below a condition doesn't count.
    std::set<std::string> marks;
    for (const auto& [line, act] : screenplay.statements) {
        if (const auto* question = std::get_if<Question>(&act))
            for (const Choice& choice : question->choices) marks.insert(choice.mark);
        const auto* condition = std::get_if<Condition>(&act);
        if (condition && !marks.contains(condition->mark))
            mistakes.insert({screenplay.file, line,
                             fmt::format("no choice above in this chapter has \"+{}\"", condition->mark)});
    }
}

}  // namespace

bool CheckConditions(const Screenplay& screenplay, Mistakes& all) {
    struct Open {
        int line;
        bool hasElse = false;
    };
    std::vector<Open> open;
    Mistakes mistakes;
    for (const auto& [line, act] : screenplay.statements) {
        const auto report = [&](const char* what) { mistakes.insert({screenplay.file, line, what}); };
        if (std::holds_alternative<Condition>(act)) {
            if (!open.empty()) report("conditions can't be nested");
            // A nested condition is added too, so that its own "> end" closes it and not the outer
            // one.
            open.push_back({line});
        } else if (std::holds_alternative<Else>(act)) {
            if (open.empty()) report("\"> else\" without its \"> if\"");
            // Stands in for the missing "> if". So a lone "> else" followed by "> end" gives one
            // mistake, not two.
            if (open.empty()) open.push_back({line});
            if (std::exchange(open.back().hasElse, true)) report("a second \"> else\"");
        } else if (std::holds_alternative<EndOfCondition>(act)) {
            if (open.empty()) report("\"> end\" without its \"> if\"");
            if (!open.empty()) open.pop_back();
        }
    }
    for (const Open& condition : open)
        mistakes.insert({screenplay.file, condition.line, "a condition without its \"> end\""});
    if (mistakes.empty()) CheckMarks(screenplay, mistakes);
    // Must be read before the merge, which can empty `mistakes`. Earlier mistakes in `all` don't
    // count.
    const bool isGood = mistakes.empty();
    all.merge(mistakes);
    return isGood;
}

}  // namespace StoryPacker
