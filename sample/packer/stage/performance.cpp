/*
 * Plays a screenplay along the ways that its choices open, and collects what is shown in sheets.
 * Work starts from one entry, the beginning of the chapter. A question adds an entry for each
 * answer that leads to a state not met before, so the list grows while Run works it off. Play
 * walks through the statements of one sheet, with a Stage that turns directions and speeches into
 * steps. The index links it all: the sheet played from entry 3 is sheet 3, and answers point to it
 * by that number. Mistakes are gathered on the way and don't end the run.
 */
#include "sample/packer/stage/performance.h"

#include "sample/packer/screenplay/conditions.h"
#include "sample/packer/screenplay/labels.h"
#include "sample/packer/stage/stage.h"
#include "sample/packer/stage/text_box.h"
#include "story/model/utf.h"

namespace StoryPacker {
namespace {

// Where a sheet begins. Two ways that meet in the same state go on in the same sheet.
struct Entry {
    std::size_t statement = 0;
    std::set<std::string> marks;
    Scene scene;

    // The order makes an entry usable as a key of indexes_. People are compared in sequence, so
    // the same two people who came in a different order make another sheet.
    auto operator<=>(const Entry&) const = default;
};

// Good for one run, since Run moves the sheets out. It keeps references to the screenplay, the
// props and the mistakes, which must outlive it.
class Performance {
public:
    Performance(const Screenplay& screenplay, const Props& props, Mistakes& mistakes)
        : number_(screenplay.number),
          title_(props.form == Form::Stage ? screenplay.title : ""),
          statements_(screenplay.statements),
          file_(screenplay.file),
          props_(props),
          mistakes_(mistakes) {
        seen_.resize(statements_.size());
    }

    std::vector<Sheet> Run() && {
        SheetOf({});
        // Counts by index and asks for the size each time, because Play appends to entries_, which
        // could invalidate iterators. The loop ends when the answers lead only to known states.
        for (std::size_t index = 0; index < entries_.size(); ++index) {
            Sheet sheet = Play(entries_[index]);
            sheets_.push_back(std::move(sheet));
        }
        // seen_ is shared by the sheets, so a statement is fine if a single way comes by. After
        // another mistake this would mislead: a missing label, for example, also leaves the text
        // behind it unseen. Only the first such statement is named.
        const auto unseen = std::find(seen_.begin(), seen_.end(), false);
        if (unseen != seen_.end() && mistakes_.empty()) Complain(unseen - seen_.begin(), "no way leads here");
        return std::move(sheets_);
    }

private:
    void Complain(std::size_t statement, std::string what) {
        mistakes_.insert({file_, statements_[statement].line, std::move(what)});
    }

    // Gives the index of the sheet for this state and queues the state if it is new. The index is
    // handed out before the sheet exists: with 4 entries known, a new one gets 4, and Run plays it
    // later.
    std::size_t SheetOf(Entry entry) {
        const auto [known, isNew] = indexes_.try_emplace(std::move(entry), entries_.size());
        if (isNew) entries_.push_back(known->first);
        return known->second;
    }

    // Stories only go forward, so that a reader never comes to the same text twice.
    std::optional<std::size_t> Find(const std::string& label, std::size_t from) {
        // The search begins behind `from`, so a label further up counts as missing, and both
        // callers then complain.
        for (std::size_t index = from + 1; index < statements_.size(); ++index) {
            const auto* found = std::get_if<Label>(&statements_[index].act);
            if (found && found->name == label) return index;
        }
        return std::nullopt;
    }

    // The place behind the next Otherwise or EndOfCondition.
    std::size_t Skip(std::size_t from, bool stopsAtOtherwise) {
        // Takes the first match and doesn't count nested conditions. Without a match it returns
        // the end, which closes the sheet.
        for (std::size_t index = from + 1; index < statements_.size(); ++index) {
            const Act& act = statements_[index].act;
            if (stopsAtOtherwise && std::holds_alternative<Otherwise>(act)) return Pass(index);
            if (std::holds_alternative<EndOfCondition>(act)) return Pass(index);
        }
        return statements_.size();
    }

    // A marker at which Skip stops isn't played on this way. It has to be noted here, or Run could
    // complain that no way leads to it.
    std::size_t Pass(std::size_t index) {
        seen_[index] = true;
        return index + 1;
    }

    // Only the marks that the rest of the story asks for.
    std::set<std::string> UsedMarks(const std::set<std::string>& marks, std::size_t from) {
        // Dropping the other marks lets ways meet again. If one reader has the mark "a" and
        // another hasn't, and no condition from here on asks for "a", their entries are equal as
        // long as the scenes are, and one sheet serves both.
        std::set<std::string> used;
        for (std::size_t index = from; index < statements_.size(); ++index) {
            const auto* condition = std::get_if<Condition>(&statements_[index].act);
            if (condition && marks.contains(condition->mark)) used.insert(condition->mark);
        }
        return used;
    }

    // Goes on to the first question or to the end of the statements. The marks stay the same
    // throughout, because only an answer adds one, and an answer begins another sheet.
    Sheet Play(const Entry& entry) {
        const Entry begin = entry;  // entries_ grows meanwhile
        Stage stage(props_, begin.scene);
        Sheet sheet;
        std::size_t at = begin.statement;
        while (at < statements_.size()) {
            seen_[at] = true;
            const Act& act = statements_[at].act;
            if (const auto* question = std::get_if<Question>(&act)) {
                // Asking adds no step, so an effect that still waits for a text has to be reported
                // before the sheet ends.
                CheckEffects(stage);
                Ask(*question, at, begin.marks, stage, sheet);
                return sheet;
            }
            const std::size_t next = Next(act, at, begin.marks, stage, sheet);
            // A jump to an answer says openly that it is meant, so only running on is checked.
            if (!std::holds_alternative<Jump>(act)) CheckEnd(at, next);
            at = next;
        }
        CheckEffects(stage);
        return sheet;
    }

    void CheckEffects(const Stage& stage) {
        if (stage.HasEffects())
            Complain(lastDirection_, "this comes with a text, and there is none behind it");
    }

    // An answer that runs on into another one was hardly meant to.
    void CheckEnd(std::size_t last, std::size_t next) {
        const auto* label = next < statements_.size() ? std::get_if<Label>(&statements_[next].act) : nullptr;
        // Two labels in a row are two names for one place, so going from the first to the second
        // is no mistake.
        if (!label || std::holds_alternative<Label>(statements_[last].act)) return;
        const auto isAnswered = [label](const Statement& statement) {
            const auto* question = std::get_if<Question>(&statement.act);
            return question && std::ranges::find(question->choices, label->name, &Choice::label) !=
                                   question->choices.end();
        };
        const auto isJoined = [label](const Statement& statement) {
            const auto* jump = std::get_if<Jump>(&statement.act);
            return jump && jump->label == label->name;
        };
        // A label that no choice names may be run into. For an answer, one jump to it anywhere in
        // the chapter is enough to show that the ways are meant to join.
        if (std::ranges::any_of(statements_, isAnswered) && std::ranges::none_of(statements_, isJoined))
            Complain(last, fmt::format("this runs on into the answer \"{0}\": where that is meant, "
                                       "\"-> {0}\" says so",
                                       label->name));
    }

    // Carries out one statement and returns the index of the one to play next. Labels and ends of
    // conditions change nothing and lead to the following statement.
    std::size_t Next(const Act& act, std::size_t at, const std::set<std::string>& marks, Stage& stage,
                     Sheet& sheet) {
        if (const auto* speech = std::get_if<Speech>(&act)) Speak(*speech, at, stage, sheet);
        if (const auto* direction = std::get_if<Direction>(&act)) {
            if (const auto problem = stage.Follow(*direction)) {
                Complain(at, *problem);
                lacksPlace_ |= stage.GetScene().place.empty();  // which may follow from it
            }
            lastDirection_ = at;
        }
        // With a condition at 3, its Otherwise at 6 and its end at 9, a reader with the mark goes
        // on at 4, meets the Otherwise and continues at 10. A reader without it goes from 3 to 7.
        if (const auto* condition = std::get_if<Condition>(&act))
            return marks.contains(condition->mark) ? at + 1 : Skip(at, true);
        if (std::holds_alternative<Otherwise>(act)) return Skip(at, false);
        if (const auto* jump = std::get_if<Jump>(&act)) {
            if (const auto target = Find(jump->label, at)) return *target;
            // The way then goes on behind the jump, so that mistakes further down are still found.
            Complain(at, "no such label below: " + jump->label);
        }
        return at + 1;
    }

    std::string Written(const Speech& speech) const {
        if (props_.form == Form::Stage) return TextOf(speech.lines);
        if (props_.form == Form::Comic) return fmt::format("{}", fmt::join(speech.lines, "\n"));
        // A single empty line must stay an empty text, because Speak tells a drawing sent alone
        // from one with words by that.
        const bool isWordless = speech.lines.size() == 1 && speech.lines[0].empty();
        if (isWordless) return "";
        const std::string text = PageTextOf(speech.lines, !speech.speaker.empty());
        return props_.form == Form::Novel ? ParagraphOf(text) : text;
    }

    static void Add(std::vector<Step> steps, Sheet& sheet) {
        std::ranges::move(steps, std::back_inserter(sheet.steps));
    }

    // The checks only report, and the steps are added in spite of them. The ways may play the same
    // speech several times, which is why some complaints remember that they were made.
    void Speak(const Speech& speech, std::size_t at, Stage& stage, Sheet& sheet) {
        if (!speech.speaker.empty() && !props_.cast.contains(speech.speaker))
            Complain(at, "not in the cast: " + speech.speaker);
        CheckLines(speech.lines, at);
        const bool isOnStage = props_.form == Form::Stage || props_.form == Form::Comic;
        if (isOnStage) {
            if (const auto misfit = CheckFit(speech.lines)) Complain(at, *misfit);
            if (const auto crowding = stage.CheckPositions(); crowding && crowdings_.insert(*crowding).second)
                Complain(at, *crowding);
            if (stage.GetScene().place.empty() && !std::exchange(lacksPlace_, true))
                Complain(at, "a text before the first \"> place\"");
        }
        // The exchange empties title_, so the title is added once. The chapter's first sheet is
        // played first, which puts it before the first text.
        if (const std::string title = std::exchange(title_, ""); !title.empty())
            Add(stage.Speak("", TitleTextOf(number_, title)), sheet);
        Add(stage.Speak(speech.speaker, Written(speech)), sheet);
        const auto isEmpty = [](const std::string& line) { return line.empty(); };
        // The last step is taken as the one of this speech, so Speak of the stage has to return at
        // least one step.
        if (sheet.steps.back().stamp.empty() && std::ranges::all_of(speech.lines, isEmpty))
            Complain(at, fmt::format("nobody says anything here: words are missing behind \"{}：\"",
                                     speech.speaker));
        if (!sheet.steps.back().stamp.empty() && !sheet.steps.back().text.empty())
            Complain(at, fmt::format("a drawing is sent in place of these words: \"{}：\" alone sends it",
                                     speech.speaker));
    }

    // What would be shown as it is typed.
    void CheckLines(const std::vector<std::string>& lines, std::size_t at) {
        for (std::size_t index = 0; index < lines.size(); ++index) {
            const std::string& line = lines[index];
            const auto complain = [&](std::string what) {
                mistakes_.insert({file_, statements_[at].line + static_cast<int>(index), std::move(what)});
            };
            if (const auto name = UnknownNameIn(line)) complain(*name);
            if (const auto mark = MarkIn(line)) complain(*mark);
            // In "ren: hello" the part before the colon is "ren", who may be in the cast. In "at
            // 10:30" it is "at 10", which passes unless somebody has that name.
            const std::size_t colon = line.find(':');
            const std::string speaker(ScriptEngine::Trim(line.substr(0, colon)));
            if (colon != line.npos && props_.cast.contains(speaker))
                complain(fmt::format("who speaks has the wide colon behind their name: {}：", speaker));
        }
    }

    void Ask(const Question& question, std::size_t at, const std::set<std::string>& marks, const Stage& stage,
             Sheet& sheet) {
        if (props_.form == Form::Comic)
            return Complain(at, "a comic asks nothing: it would end before this question");
        constexpr std::size_t kMostChoices = 5;  // that the stage is high enough for
        // The number is checked first, because all_of is also true for no choices at all and would
        // then complain about hearts.
        if (question.choices.size() < 2 || question.choices.size() > kMostChoices)
            Complain(at, fmt::format("a question has 2 to {} choices", kMostChoices));
        else if (std::ranges::all_of(question.choices,
                                     [](const Choice& choice) { return choice.hearts > 0; }))
            Complain(at, "who has no hearts can't read on here: one of the choices must cost nothing");
        if (sheet.steps.empty()) Complain(at, "a question needs a text before it");
        sheet.question = stage.GetScene();
        sheet.asked = stage.Partner();
        sheet.gesture = stage.Gesture();
        if (const int places = stage.PlacesOfGesture();
            !sheet.gesture.empty() && places != std::ssize(question.choices))
            Complain(at, fmt::format("the gesture \"{}\" is for {} answers, and here are {}", sheet.gesture,
                                     places, question.choices.size()));
        if (!sheet.gesture.empty() && std::ranges::any_of(question.choices, &Choice::hearts))
            Complain(at, "a gesture shows no price: an answer that costs hearts is given in words");
        for (const Choice& choice : question.choices) {
            const auto complain = [&](std::string what) {
                mistakes_.insert({file_, choice.line, std::move(what)});
            };
            if (const auto misfit = CheckChoiceFit(choice.text)) complain(*misfit);
            // A choice without a target is left out, so a sheet with mistakes can have fewer
            // answers than its question has choices.
            const auto target = Find(choice.label, at);
            if (!target) {
                complain("no such label below: " + choice.label);
                continue;
            }
            // Each choice starts from the marks of this sheet, so the mark of one answer doesn't
            // reach the others.
            std::set<std::string> later = marks;
            if (!choice.mark.empty()) later.insert(choice.mark);
            sheet.answers.push_back({choice.text,
                                     SheetOf({*target, UsedMarks(later, *target), stage.GetScene()}),
                                     choice.hearts, choice.label});
        }
    }

    const std::string& number_;
    std::string title_;  // until it was shown, before the first text
    const std::vector<Statement>& statements_;
    const std::filesystem::path& file_;
    const Props& props_;
    Mistakes& mistakes_;
    // One flag for each statement.
    std::vector<bool> seen_;
    bool lacksPlace_ = false;          // which is said once
    std::set<std::string> crowdings_;  // likewise
    std::size_t lastDirection_ = 0;
    // What to play, in the order of discovery. Entries are only added at the end, since their
    // indexes already stand in answers. indexes_ finds the index for an entry.
    std::vector<Entry> entries_;
    std::map<Entry, std::size_t> indexes_;
    std::vector<Sheet> sheets_;
};

}  // namespace

std::vector<Sheet> Perform(const Screenplay& screenplay, const Props& props, Mistakes& mistakes) {
    if (!CheckConditions(screenplay, mistakes) || !CheckLabels(screenplay, mistakes)) return {};
    // Run looks for unreached statements only while its list is empty. A list of its own keeps
    // mistakes that the caller already had from hiding them. Sheets come back even with mistakes,
    // so the caller has to look at both.
    Mistakes own;
    auto sheets = Performance(screenplay, props, own).Run();
    mistakes.merge(own);
    return sheets;
}

}  // namespace StoryPacker
