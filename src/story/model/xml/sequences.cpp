/*
 * Keeps the named animations in three tables and converts in both directions. The Generate
 * functions look a name up and return a new sequence with a copy of its key frames; FindSequence
 * starts from key frames and returns the table entry. The tables are built on first use and stay
 * unchanged for the rest of the program, so pointers to their entries remain valid.
 */
#include "story/model/xml/sequences.h"

namespace ScriptEngine {
namespace {

// The first three components stay at 1, and only the fourth varies.
std::vector<Point> Alpha(std::initializer_list<float> values) {
    std::vector<Point> passes;
    for (const float value : values) passes.push_back({1, 1, 1, value});
    return passes;
}

std::vector<Point> Size(std::initializer_list<float> values) {
    std::vector<Point> passes;
    for (const float value : values) passes.push_back({value, value, value, 0});
    return passes;
}

template <class Sequence>
std::shared_ptr<Sequence> Generate(const NamedSequences& table, std::string_view name, float span) {
    auto sequence = std::make_shared<Sequence>();
    const auto isNamed = [name](const NamedSequence& entry) { return entry.name == name; };
    const auto found = std::find_if(table.begin(), table.end(), isNamed);
    // An unknown name leaves the sequence without key frames but never gives null, so callers can
    // add the result without a test.
    if (found != table.end()) {
        // A span in the table wins over the caller's: VISIBLE_SOON takes 0.1 seconds even if the
        // script asks for 2.
        sequence->Span = found->span.value_or(span);
        sequence->Passes = found->keyFrames;
    }
    return sequence;
}

}  // namespace

const NamedSequences& VisibilitySequences() {
    static const NamedSequences table{
        {VISIBLE_SOON, Alpha({0.25f, 1}), 0.1f}, {"VISIBLE", Alpha({0, 1}), {}},
        {"INVISIBLE", Alpha({1, 0}), {}},        {"TWINKLE", Alpha({0, 1, 0, 1, 0}), {}},
        {"IN_OUT", Alpha({0, 1, 1, 1, 0}), {}},  {"OUT_IN", Alpha({1, 0, 0, 0, 1}), {}},
    };
    return table;
}

const NamedSequences& ScaleSequences() {
    constexpr float S = 0.8f;
    constexpr float M = 1;
    constexpr float L = 1.2f;
    constexpr float LL = 1.5f;
    // Entries with one size have a fixed span of 0, since there is nothing to move between. The
    // others go from the first size in the name to the second: "S_M" grows from 0.8 to 1.
    static const NamedSequences table{
        {"S", Size({S}), 0.0f},      {"L", Size({L}), 0.0f},      {"LL", Size({LL}), 0.0f},
        {"S_M", Size({S, M}), {}},   {"M_S", Size({M, S}), {}},   {"L_M", Size({L, M}), {}},
        {"M_L", Size({M, L}), {}},   {"LL_M", Size({LL, M}), {}}, {"M_LL", Size({M, LL}), {}},
        {"L_LL", Size({L, LL}), {}}, {"LL_L", Size({LL, L}), {}},
    };
    return table;
}

// Offsets from the picture's place, in stage widths and heights. x points right, y up.
const NamedSequences& MoveSequences() {
    // The cut-ins repeat {0, 0} so that the picture stays in place between entering and leaving.
    static const NamedSequences table{
        {"LC_IN", {{-1, 0}, {0, 0}}, {}},
        {"RC_IN", {{1, 0}, {0, 0}}, {}},
        {"TC_IN", {{0, 1}, {0, 0}}, {}},
        {"BC_IN", {{0, -1}, {0, 0}}, {}},
        {"CL_OUT", {{0, 0}, {-1, 0}}, {}},
        {"CR_OUT", {{0, 0}, {1, 0}}, {}},
        {"CT_OUT", {{0, 0}, {0, 1}}, {}},
        {"CB_OUT", {{0, 0}, {0, -1}}, {}},
        {"LR_THROUGH", {{-2, 0}, {2, 0}}, {}},
        {"RL_THROUGH", {{2, 0}, {-2, 0}}, {}},
        {"TB_THROUGH", {{0, 2}, {0, -2}}, {}},
        {"BT_THROUGH", {{0, -2}, {0, 2}}, {}},
        {"LR_NEAR", {{0, 0}, {0.25f, 0}, {0, 0}}, {}},
        {"RL_NEAR", {{0, 0}, {-0.25f, 0}, {0, 0}}, {}},
        {"BT_NEAR", {{0, 0}, {0, 0.25f}, {0, 0}}, {}},
        {"TB_NEAR", {{0, 0}, {0, -0.25f}, {0, 0}}, {}},
        {"LR_SHAKE", {{0, 0}, {0.05f, 0}, {-0.04f, 0}, {0.03f, 0}, {-0.02f, 0}, {0.01f, 0}, {0, 0}}, {}},
        {"BT_SHAKE", {{0, 0}, {0, -0.05f}, {0, 0}, {0, -0.025f}, {0, 0}, {0, -0.012f}, {0, 0}}, {}},
        {"LCR_CUTIN", {{-1, 0}, {0, 0}, {0, 0}, {0, 0}, {1, 0}}, {}},
        {"RCR_CUTIN", {{1, 0}, {0, 0}, {0, 0}, {0, 0}, {1, 0}}, {}},
        {"LCL_CUTIN", {{-1, 0}, {0, 0}, {0, 0}, {0, 0}, {-1, 0}}, {}},
        {"RCL_CUTIN", {{1, 0}, {0, 0}, {0, 0}, {0, 0}, {-1, 0}}, {}},
        {"TCB_CUTIN", {{0, 1}, {0, 0}, {0, 0}, {0, 0}, {0, -1}}, {}},
        {"BCT_CUTIN", {{0, -1}, {0, 0}, {0, 0}, {0, 0}, {0, 1}}, {}},
        {"TCT_CUTIN", {{0, 1}, {0, 0}, {0, 0}, {0, 0}, {0, 1}}, {}},
        {"BCB_CUTIN", {{0, -1}, {0, 0}, {0, 0}, {0, 0}, {0, -1}}, {}},
    };
    return table;
}

std::shared_ptr<ActColorSequence> GenerateColorSequence(std::string_view name, float span) {
    auto sequence = Generate<ActColorSequence>(VisibilitySequences(), name, span);
    if (name == VISIBLE_SOON) {
        // The group is incomplete here: MakeArticleImage adds the picture's name, giving a group
        // such as "VISIBLE_SOON.room.png".
        sequence->Group = VISIBLE_SOON;
        sequence->NeedShallow = true;
    }
    return sequence;
}

std::shared_ptr<ActScaleSequence> GenerateScaleSequence(std::string_view name, float span) {
    return Generate<ActScaleSequence>(ScaleSequences(), name, span);
}

std::shared_ptr<ActMoveSequence> GenerateMoveSequence(std::string_view name, float span) {
    return Generate<ActMoveSequence>(MoveSequences(), name, span);
}

const NamedSequence* FindSequence(const NamedSequences& table, const std::vector<Point>& passes) {
    // The number, order and values of the key frames must all match; the span isn't compared. An
    // empty list matches no entry of the tables above, as each has at least one key frame.
    const auto matches = [&passes](const NamedSequence& entry) { return entry.keyFrames == passes; };
    const auto found = std::find_if(table.begin(), table.end(), matches);
    return found == table.end() ? nullptr : &*found;
}

}  // namespace ScriptEngine
