/*
 * Builds small stories from a short text notation and plays them back as one string, so that a
 * test can compare a whole path at once. Sketch makes a block for each sheet and hands each word
 * to SketchPiece, which uses LeadingTo to turn targets into jumps and choices. Read drives a
 * Player through a story and joins what Seen reports for each step with " / ". Checked unwraps a
 * load result: on an error it records a test failure and returns an empty story, so that its
 * caller still has something to work with.
 */
#include "tests/story/engine/player/reading.h"

#include <gtest/gtest.h>

#include "platform/files/files.h"
#include "story/model/package/loader.h"
#include "story/model/units/acts.h"
#include "tests/support/files.h"

namespace ScriptEngine {
namespace {

// The list is empty only before the first choice, so that one gets "? " and the later ones ", ".
// Without choices the result is an empty string.
std::string Choices(const ArticleSelector& selector) {
    std::string texts;
    for (const auto& choice : selector.SearchUnits<ArticleChoice>())
        texts += (texts.empty() ? "? " : ", ") + choice->Text.value_or("");
    return texts;
}

// The returned block is shared with the story, so pieces that Sketch adds to it later become part
// of the story without another call here.
std::shared_ptr<ArticleBlock> AddBlock(StoryBody& story) {
    const auto sheet = std::make_shared<Sheet>();
    auto block = std::make_shared<ArticleBlock>();
    sheet->UnitsAdd(block);
    story.AddSheet(sheet);
    return block;
}

// Creates a jump or a choice with this target.
template <class Unit>
std::shared_ptr<Unit> LeadingTo(std::string target) {
    auto unit = std::make_shared<Unit>();
    if (const std::size_t dot = target.find('.'); dot != std::string::npos) {
        // The conversion stops at the dot: "2.D" sets sheet 2 and leaves "D" as the label, while
        // "2." leaves no label. Text before the dot that doesn't start with a number throws.
        unit->ToSheet = std::stoi(target);
        target.erase(0, dot + 1);
    }
    if (!target.empty()) unit->ToLabel = target;
    return unit;
}

std::shared_ptr<ArticlePiece> SketchPiece(const std::string& word) {
    auto piece = std::make_shared<ArticlePiece>();
    if (word.starts_with('>')) {
        const bool isEnd = word == ">end";
        // For ">end" the target is empty, so neither sheet nor label is set and Switch alone says
        // where to go. A label called "end" can therefore not be reached by a plain jump.
        const auto jump = LeadingTo<ActJump>(isEnd ? "" : word.substr(1));
        if (isEnd) jump->Switch = SwitchType::END;
        piece->UnitsAdd(jump);
        return piece;
    }
    const std::size_t mark = word.find('?');
    // Without a question mark, the position is npos and the whole word becomes the label.
    piece->Label = word.substr(0, mark);
    const auto text = std::make_shared<ArticleText>();
    text->Message = piece->Label;
    piece->UnitsAdd(text);
    if (mark == std::string::npos) return piece;
    const auto selector = std::make_shared<ArticleSelector>();
    // "S?" leaves an empty stream, so the loop doesn't run and a selector without choices is
    // added. "A?B,2.start" gives two choices, whose texts keep the full target because LeadingTo
    // shortens only its own copy.
    std::istringstream targets(word.substr(mark + 1));
    for (std::string target; std::getline(targets, target, ',');) {
        const auto choice = LeadingTo<ArticleChoice>(target);
        choice->Text = target;
        selector->UnitsAdd(choice);
    }
    piece->UnitsAdd(selector);
    return piece;
}

}  // namespace

std::shared_ptr<StoryBody> Checked(const StoryResult& story) {
    EXPECT_TRUE(story) << story.error().ToString();
    return story ? *story : std::make_shared<StoryBody>();
}

std::shared_ptr<StoryBody> BranchingStory() {
    const auto script = Files::Read(SourceFolder() / "tests/story/engine/player/picnic.xml");
    // The parsed story is packed and loaded again, so tests that use it also cover the way through
    // a package.
    const auto package = Loader().PackQs4x(*Checked(Loader().RetrieveXml(script.value_or(""))));
    return Checked(Loader().TryLoad(*package));
}

std::shared_ptr<StoryBody> Sketch(std::string_view sheets) {
    auto story = std::make_shared<StoryBody>();
    story->Id = "7";
    std::istringstream words{std::string(sheets)};
    // The first sheet exists before any word is read, so "A | | B" makes three sheets, the second
    // of them empty.
    auto block = AddBlock(*story);
    for (std::string word; words >> word;) {
        if (word == "|") {
            block = AddBlock(*story);
        } else {
            block->UnitsAdd(SketchPiece(word));
        }
    }
    return story;
}

std::string Seen(const Player& player) {
    std::string seen;
    if (const auto& text = player.CurrentText) {
        const std::string speaker = text->Speaker.value_or("");
        seen = speaker.empty() ? "" : speaker + ": ";
        seen += text->Message.value_or("");
    }
    // A text and a question can be shown in the same step: the text "A" with the choice "B" gives
    // "A? B".
    return player.CurrentSelector ? seen + Choices(*player.CurrentSelector) : seen;
}

std::string Read(const std::shared_ptr<StoryBody>& story, const std::vector<int>& answers) {
    Config config;
    config.UserFirstName = "Hana";
    config.UserLastName = "Sato";
    Player player;
    EXPECT_TRUE(player.Load(story, config));
    auto answer = answers.begin();
    std::string all;
    while (player.Status() == PlayStatus::Playing) {
        const std::string seen = Seen(player);
        if (!seen.empty()) all += (all.empty() ? "" : " / ") + seen;
        if (!player.CurrentSelector) {
            player.Next();
        } else if (answer != answers.end()) {
            player.SelectChoice(*answer++);
        } else {
            // Without an answer the player would stay at the question and keep playing, so the
            // loop has to be left here. Answers that remain when the story ends are ignored.
            break;
        }
    }
    return all;
}

}  // namespace ScriptEngine
