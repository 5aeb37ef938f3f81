#include "sample/packer/screenplay/conditions.h"

namespace StoryPacker {

bool CheckConditions(const Screenplay& screenplay, Mistakes& mistakes) {
    struct Open {
        int line;
        bool hasElse = false;
    };
    std::vector<Open> open;
    const std::size_t before = mistakes.size();
    for (const auto& [line, act] : screenplay.statements) {
        const auto complain = [&](const char* what) { mistakes.insert({screenplay.file, line, what}); };
        if (std::holds_alternative<Condition>(act)) {
            if (!open.empty()) complain("a condition within another one");
            open.push_back({line});
        } else if (std::holds_alternative<Otherwise>(act)) {
            if (open.empty()) complain("\"> else\" without its \"> if\"");
            if (open.empty()) open.push_back({line});
            if (std::exchange(open.back().hasElse, true)) complain("a second \"> else\"");
        } else if (std::holds_alternative<EndOfCondition>(act)) {
            if (open.empty()) complain("\"> end\" without its \"> if\"");
            if (!open.empty()) open.pop_back();
        }
    }
    for (const Open& condition : open)
        mistakes.insert({screenplay.file, condition.line, "a condition without its \"> end\""});
    return mistakes.size() == before;
}

}  // namespace StoryPacker
