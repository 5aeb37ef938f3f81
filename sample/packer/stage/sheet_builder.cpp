/*
 * Explores a chapter as a graph of states and writes one sheet for each state it finds. Run takes
 * entries from a queue, and Play follows the statements from there until a question or the end.
 * Ask turns the choices into further entries, and SheetOf makes sure that equal states get the
 * same index. The Stage holds the pictures and sounds during one sheet, while its scene at the
 * question is handed on through the entry. The builder's own fields, such as the title and the
 * messages already reported, span all sheets. BuildSheets checks conditions and labels before any
 * of this starts.
 */
#include "sample/packer/stage/sheet_builder.h"

#include "sample/packer/screenplay/conditions.h"
#include "sample/packer/screenplay/labels.h"
#include "sample/packer/stage/stage.h"
#include "sample/packer/stage/text_box.h"
#include "story/model/utf.h"

namespace StoryPacker {
namespace {

// The state at the start of a sheet. If several paths through the chapter lead to the same state, they share
// a sheet.
struct Entry {
    std::size_t statement = 0;
    // The marks that the reader has and that a later condition still tests, as UsedMarks leaves
    // them.
    std::set<std::string> marks;
    Scene scene;

    // Makes an entry a key of the map indexes_. All three members count: the same statement with
    // other music is another state and gets another sheet.
    auto operator<=>(const Entry&) const = default;
};

// Holds references to the screenplay, the assets and the mistakes, so these must live as long as
// the builder. A builder is used for a single run.
class SheetBuilder {
public:
    SheetBuilder(const Screenplay& screenplay, const ChapterAssets& assets, Mistakes& mistakes)
        : number_(screenplay.number),
          title_(assets.form == StoryForm::Stage ? screenplay.title : ""),
          statements_(screenplay.statements),
          file_(screenplay.file),
          assets_(assets),
          mistakes_(mistakes) {
        seen_.resize(statements_.size());
    }

    std::vector<Sheet> Run() && {
        // The start of the chapter: statement 0, no marks and an empty scene. It must be the first
        // entry so that it gets index 0.
        SheetOf({});
        // Play can append entries, so the size is read again in each round. Sheets are added in
        // the same order as entries, which keeps sheets_[i] the result of entries_[i]. The answers
        // rely on this.
        for (std::size_t index = 0; index < entries_.size(); ++index) {
            Sheet sheet = Play(entries_[index]);
            sheets_.push_back(std::move(sheet));
        }
        // Skipped if anything else was reported, because a wrong label or a missing target can be
        // the reason why a part isn't reached. An empty screenplay has nothing unseen and gives
        // one empty sheet.
        const auto unseen = std::find(seen_.begin(), seen_.end(), false);
        if (unseen != seen_.end() && mistakes_.empty())
            Report(unseen - seen_.begin(), "this can't be reached");
        return std::move(sheets_);
    }

private:
    void Report(std::size_t statement, std::string what) {
        mistakes_.insert({file_, statements_[statement].line, std::move(what)});
    }

    // Looks up the state or adds it to the queue. The returned index can belong to a sheet that
    // isn't built yet. This works because Run continues until every entry has its sheet.
    std::size_t SheetOf(Entry entry) {
        const auto [known, isNew] = indexes_.try_emplace(std::move(entry), entries_.size());
        if (isNew) entries_.push_back(known->first);
        return known->second;
    }

    // Finds a label after this statement. Stories only go forward, so that no reader sees a text twice.
    std::optional<std::size_t> Find(const std::string& label, std::size_t from) {
        // A label before `from` isn't found. As jumps and answers only lead forward, each path
        // ends, and so does the search for states.
        for (std::size_t index = from + 1; index < statements_.size(); ++index) {
            const auto* found = std::get_if<Label>(&statements_[index].content);
            if (found && found->name == label) return index;
        }
        return std::nullopt;
    }

    // Returns the index of the statement after the next "> end" or, if `stopsAtOtherwise`, after the next ">
    // else" or "> end".
    std::size_t Skip(std::size_t from, bool stopsAtOtherwise) {
        // Stops at the first match without regard to nesting. If there is none, the result is the
        // size of the list, which ends Play's loop.
        for (std::size_t index = from + 1; index < statements_.size(); ++index) {
            const StatementContent& act = statements_[index].content;
            if (stopsAtOtherwise && std::holds_alternative<Else>(act)) return Pass(index);
            if (std::holds_alternative<EndOfCondition>(act)) return Pass(index);
        }
        return statements_.size();
    }

    // Marks the "> else" or "> end" as reached, although Play continues behind it. Without this,
    // Run could report the line as unreachable.
    std::size_t Pass(std::size_t index) {
        seen_[index] = true;
        return index + 1;
    }

    // Returns those of `marks` that a condition tests at `from` or later.
    std::set<std::string> UsedMarks(const std::set<std::string>& marks, std::size_t from) {
        // Fewer marks mean fewer sheets. With marks "a" and "b" and only a later condition on "b",
        // the result is "b" alone, so readers who differ only in "a" share the sheet.
        std::set<std::string> used;
        for (std::size_t index = from; index < statements_.size(); ++index) {
            const auto* condition = std::get_if<Condition>(&statements_[index].content);
            if (condition && marks.contains(condition->mark)) used.insert(condition->mark);
        }
        return used;
    }

    // Builds one sheet. Each call has a new Stage, so effects, the gesture and the last speaker
    // don't carry over from the sheet before. Only the scene and the marks in the entry do.
    Sheet Play(const Entry& entry) {
        const Entry begin = entry;  // a copy, because entries_ grows in this function
        Stage stage(assets_, begin.scene);
        Sheet sheet;
        std::size_t at = begin.statement;
        while (at < statements_.size()) {
            seen_[at] = true;
            const StatementContent& act = statements_[at].content;
            if (const auto* question = std::get_if<Question>(&act)) {
                // Ask creates no step that could carry a waiting sound or flash, so this is the
                // last chance to report it.
                CheckEffects(stage);
                Ask(*question, at, begin.marks, stage, sheet);
                return sheet;
            }
            const std::size_t next = Next(act, at, begin.marks, stage, sheet);
            if (!std::holds_alternative<Jump>(act)) CheckEnd(at, next);
            at = next;
        }
        CheckEffects(stage);
        return sheet;
    }

    // The message points to the direction played last. A new Stage has no effects, so if there are
    // some, a direction of this sheet has set lastDirection_.
    void CheckEffects(const Stage& stage) {
        if (stage.HasEffects()) Report(lastDirection_, "this needs a text after it");
    }

    // Reports an answer that continues into the next answer, which is usually a forgotten jump.
    void CheckEnd(std::size_t last, std::size_t next) {
        const auto* label =
            next < statements_.size() ? std::get_if<Label>(&statements_[next].content) : nullptr;
        // Consecutive labels mark the same place, so passing from one to the next isn't reported.
        // The label right after a question isn't checked either, because Play returns at the
        // question.
        if (!label || std::holds_alternative<Label>(statements_[last].content)) return;
        const auto isAnswered = [label](const Statement& statement) {
            const auto* question = std::get_if<Question>(&statement.content);
            return question && std::ranges::find(question->choices, label->name, &Choice::label) !=
                                   question->choices.end();
        };
        const auto isJoined = [label](const Statement& statement) {
            const auto* jump = std::get_if<Jump>(&statement.content);
            return jump && jump->label == label->name;
        };
        // Both searches cover the whole chapter. A single "->" to the label shows that the paths
        // are meant to join there, and silences the message for all of them.
        if (std::ranges::any_of(statements_, isAnswered) && std::ranges::none_of(statements_, isJoined))
            Report(
                last,
                fmt::format(
                    "the story continues from here to the answer \"{0}\": add \"-> {0}\" if this is intended",
                    label->name));
    }

    // Executes one statement and returns the index of the next. Statements without a branch below,
    // such as a label or "> end", simply lead to the one after them.
    std::size_t Next(const StatementContent& act, std::size_t at, const std::set<std::string>& marks,
                     Stage& stage, Sheet& sheet) {
        if (const auto* speech = std::get_if<Speech>(&act)) Speak(*speech, at, stage, sheet);
        if (const auto* direction = std::get_if<Direction>(&act)) {
            if (const auto problem = stage.Apply(*direction)) {
                Report(at, *problem);
                // The direction may have been meant to set the place. Then don't also report that the place
                // is missing.
                lacksPlace_ |= stage.GetScene().place.empty();
            }
            lastDirection_ = at;
        }
        // Example: "> if" at 2, "> else" at 5, "> end" at 8. With the mark, the path is 3, 4, then
        // 5, from where Skip leads to 9. Without it, Skip leads from 2 to 6, and the path passes 8
        // normally.
        if (const auto* condition = std::get_if<Condition>(&act))
            return marks.contains(condition->mark) ? at + 1 : Skip(at, true);
        if (std::holds_alternative<Else>(act)) return Skip(at, false);
        if (const auto* jump = std::get_if<Jump>(&act)) {
            if (const auto target = Find(jump->label, at)) return *target;
            // Continues after the jump as if it weren't there, so that one run can report more
            // than this mistake.
            Report(at, "no such label below: " + jump->label);
        }
        return at + 1;
    }

    // Formats the lines for the form of the story. Only a novel gets FormatParagraph, and a comic
    // keeps its line breaks.
    std::string Written(const Speech& speech) const {
        if (assets_.form == StoryForm::Stage) return FormatText(speech.lines);
        if (assets_.form == StoryForm::Comic) return fmt::format("{}", fmt::join(speech.lines, "\n"));
        // Kept out of the formatting, so that the text of a stamp sent alone is really empty.
        // Speak tests this after adding the step.
        const bool isWordless = speech.lines.size() == 1 && speech.lines[0].empty();
        if (isWordless) return "";
        const std::string text = FormatPageText(speech.lines, !speech.speaker.empty());
        return assets_.form == StoryForm::Novel ? FormatParagraph(text) : text;
    }

    static void Add(std::vector<Step> steps, Sheet& sheet) {
        std::ranges::move(steps, std::back_inserter(sheet.steps));
    }

    // Reports what is wrong with the speech, but adds its steps in any case. Fit, positions and
    // place only matter to the forms with a stage.
    void Speak(const Speech& speech, std::size_t at, Stage& stage, Sheet& sheet) {
        if (!speech.speaker.empty() && !assets_.cast.contains(speech.speaker))
            Report(at, "not in the cast: " + speech.speaker);
        CheckLines(speech.lines, at);
        const bool isOnStage = assets_.form == StoryForm::Stage || assets_.form == StoryForm::Comic;
        if (isOnStage) {
            if (const auto misfit = CheckFit(speech.lines)) Report(at, *misfit);
            // The same crowding would return with each text until somebody moves, and again on
            // other paths. Remembering the message limits it to one report.
            if (const auto crowding = stage.CheckPositions()) {
                const bool isNew = crowdings_.insert(*crowding).second;
                if (isNew) Report(at, *crowding);
            }
            if (stage.GetScene().place.empty() && !lacksPlace_) {
                Report(at, "a text before the first \"> place\"");
                lacksPlace_ = true;
            }
        }
        // The title is taken out of title_ and becomes a text of its own without a speaker. As
        // StepsFor hands over all waiting effects, a sound or transition before the first text
        // comes with the title, not with the speech.
        if (const std::string title = std::exchange(title_, ""); !title.empty())
            Add(stage.StepsFor("", FormatTitle(number_, title)), sheet);
        Add(stage.StepsFor(speech.speaker, Written(speech)), sheet);
        const auto isEmpty = [](const std::string& line) { return line.empty(); };
        // StepsFor puts the text last, after transitions and films, so back() is the step of this
        // speech and exists.
        if (sheet.steps.back().stamp.empty() && std::ranges::all_of(speech.lines, isEmpty))
            Report(at, fmt::format("there is no text after \"{}：\"", speech.speaker));
        if (!sheet.steps.back().stamp.empty() && !sheet.steps.back().text.empty())
            Report(at, fmt::format("the stamp would replace this text: write \"{}：\" alone to send it",
                                   speech.speaker));
    }

    // Reports wrong markup, which the reader would see as text, and text that the app would take for a
    // placeholder.
    void CheckLines(const std::vector<std::string>& lines, std::size_t at) {
        for (std::size_t index = 0; index < lines.size(); ++index) {
            const std::string& line = lines[index];
            const auto report = [&](std::string what) {
                mistakes_.insert({file_, statements_[at].line + static_cast<int>(index), std::move(what)});
            };
            if (const auto name = CheckBraces(line)) report(*name);
            if (const auto mark = CheckSquareBrackets(line)) report(*mark);
            // Only the first narrow colon matters. "ren: hi" is reported if "ren" is in the cast,
            // while "it was 9:15" gives "it was 9" and passes. Without a colon the whole line is
            // compared, so the check for npos is needed.
            const std::size_t colon = line.find(':');
            const std::string speaker(ScriptEngine::Trim(line.substr(0, colon)));
            if (colon != line.npos && assets_.cast.contains(speaker))
                report(fmt::format("a speaker needs the wide colon: {}：", speaker));
        }
    }

    void Ask(const Question& question, std::size_t at, const std::set<std::string>& marks, const Stage& stage,
             Sheet& sheet) {
        if (assets_.form == StoryForm::Comic) return Report(at, "a comic can't have questions");
        constexpr std::size_t kMostChoices = 5;  // more don't fit on the stage
        // Comes before the check of the hearts, which would also be true for an empty list.
        if (question.choices.size() < 2 || question.choices.size() > kMostChoices)
            Report(at, fmt::format("a question needs 2 to {} choices", kMostChoices));
        else if (std::ranges::all_of(question.choices,
                                     [](const Choice& choice) { return choice.hearts > 0; }))
            Report(at, "readers without hearts can't continue: one of the choices must be free");
        if (sheet.steps.empty()) Report(at, "a question needs a text before it");
        sheet.questionScene = stage.GetScene();
        sheet.askedBy = stage.AskingPerson();
        sheet.gestureLayout = stage.GestureLayout();
        // The count only matters if a gesture is set. The choices are then answered by the
        // numbered parts of its layout, so both numbers have to agree.
        if (const int places = stage.CountGestureAnswers();
            !sheet.gestureLayout.empty() && places != std::ssize(question.choices))
            Report(at, fmt::format("the gesture \"{}\" has {} answers, but the question has {}",
                                   sheet.gestureLayout, places, question.choices.size()));
        if (!sheet.gestureLayout.empty() && std::ranges::any_of(question.choices, &Choice::hearts))
            Report(at, "a gesture can't show prices: leave it out, or make all choices free");
        for (const Choice& choice : question.choices) {
            const auto report = [&](std::string what) {
                mistakes_.insert({file_, choice.line, std::move(what)});
            };
            if (const auto misfit = CheckChoiceFit(choice.text)) report(*misfit);
            const auto target = Find(choice.label, at);
            if (!target) {
                report("no such label below: " + choice.label);
                // No answer is added, since it would need the index of a sheet. The other choices
                // are still checked.
                continue;
            }
            // A fresh copy for each choice: the mark of one answer must not leak into the next.
            std::set<std::string> later = marks;
            if (!choice.mark.empty()) later.insert(choice.mark);
            sheet.answers.push_back({choice.text,
                                     SheetOf({*target, UsedMarks(later, *target), stage.GetScene()}),
                                     choice.hearts, choice.label});
        }
    }

    const std::string& number_;
    std::string title_;  // emptied when it is shown, before the first text
    const std::vector<Statement>& statements_;
    const std::filesystem::path& file_;
    const ChapterAssets& assets_;
    Mistakes& mistakes_;
    // Whether a statement was played or passed on any path.
    std::vector<bool> seen_;
    bool lacksPlace_ = false;          // true: further texts without a place aren't reported
    std::set<std::string> crowdings_;  // messages about people in each other's way that have been reported
    std::size_t lastDirection_ = 0;
    // The queue of states, which only grows at its end. indexes_ maps each state back to its
    // position here.
    std::vector<Entry> entries_;
    std::map<Entry, std::size_t> indexes_;
    std::vector<Sheet> sheets_;
};

}  // namespace

std::vector<Sheet> BuildSheets(const Screenplay& screenplay, const ChapterAssets& assets,
                               Mistakes& mistakes) {
    // If the conditions are wrong, the labels aren't checked any more. No sheets are built in
    // either case, because Skip and Find depend on a proper structure.
    if (!CheckConditions(screenplay, mistakes) || !CheckLabels(screenplay, mistakes)) return {};
    // Separate from the caller's list, because Run tests whether it is empty. Mistakes from
    // elsewhere would otherwise suppress the report of unreachable statements.
    Mistakes own;
    auto sheets = SheetBuilder(screenplay, assets, own).Run();
    mistakes.merge(own);
    return sheets;
}

}  // namespace StoryPacker
