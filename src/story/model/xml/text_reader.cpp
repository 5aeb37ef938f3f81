/*
 * Turns the TEXT_TEXT of one TEXT element into the pieces of a block. GenerateTexts splits the
 * text at the [NEXT] marks and creates a piece for each step. A step with text gets an
 * ArticleText, to which the speaker, the message, the motions and a speech balloon are added. One
 * Balloons object serves all steps of the element, so it works out each speaker's side once.
 */
#include "story/model/xml/text_reader.h"

#include "story/model/units/acts.h"
#include "story/model/utf.h"
#include "story/model/xml/color_tags.h"
#include "story/model/xml/labels.h"
#include "story/model/xml/values.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

// Empty stretches are dropped: "a[NEXT][NEXT]b" gives "a" and "b". Both calls of std::min handle
// the last part, which has no mark after it. The parts are views, so the text must outlive them.
std::vector<std::string_view> SplitSteps(std::string_view text) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(NEXT_MARK), text.size());
        if (end > 0) parts.push_back(text.substr(0, end));
        text.remove_prefix(std::min(end + NEXT_MARK.size(), text.size()));
    }
    return parts;
}

std::shared_ptr<ArticleText> MakeArticleText(std::string_view part, bool colorTags) {
    // Trimming comes first because a placeholder is recognised only at the very start. "[2] Hi"
    // gives the speaker "[2]" and the message " Hi".
    part = Trim(part);
    auto text = std::make_shared<ArticleText>();
    // A space after the speaker is part of the text.
    if (const std::size_t length = SpeakerPlaceholderLength(part)) {
        text->Speaker = part.substr(0, length);
        part.remove_prefix(length);
    }
    if (colorTags) {
        ReadColorTags(part, *text);
    } else {
        text->Message = part;
    }
    return text;
}

// Points the speech balloons of a TEXT element to the pictures of the speakers.
class Balloons {
public:
    Balloons(pugi::xml_node node, const SpeakerIndex& speakers)
        : speakers_(speakers),
          left_(ParseString(node, "TEXT_CHARIMGL")),
          right_(ParseString(node, "TEXT_CHARIMGR")),
          accessory_(ParseString(node, "TEXT_ACCESSORY_2")) {}

    void GenerateTextBalloon(ArticleText& text) {
        const SpeakerIndex::Entry* speaker = text.Speaker ? speakers_.Find(*text.Speaker) : nullptr;
        if (!speaker) return;
        // The orientation is computed at a speaker's first step and then reused, including NONE.
        // The key is the entry's address, so the speaker index must not change meanwhile.
        const auto [known, isNew] = orientations_.try_emplace(speaker);
        if (isNew) known->second = OrientationTo(*speaker);
        if (known->second == BalloonOrientationType::NONE) return;
        auto balloon = std::make_shared<ActTextBalloon>();
        balloon->Orientation = known->second;
        text.UnitsAdd(balloon);
    }

private:
    BalloonOrientationType OrientationTo(const SpeakerIndex::Entry& speaker) const {
        const auto shows = [&speaker](const OptionalText& picture) {
            return picture && speaker.pictureNames.contains(*picture);
        };
        // The order of the tests sets the priority. A speaker shown in TEXT_ACCESSORY_2 gets
        // CENTER even if a side picture matches too. A side counts only if both side elements
        // exist; otherwise the speaker is taken to stand alone. A speaker shown on both sides gets
        // RIGHT.
        if (shows(accessory_)) return BalloonOrientationType::CENTER;
        if (shows(left_) || shows(right_)) {
            if (!left_ || !right_) return BalloonOrientationType::CENTER;
            return shows(right_) ? BalloonOrientationType::RIGHT : BalloonOrientationType::LEFT;
        }
        const bool isReader = speaker.name == "[USER_FIRST_NAME]" || speaker.name == "[USER_LAST_NAME]";
        return isReader ? BalloonOrientationType::SELF : BalloonOrientationType::NONE;
    }

    const SpeakerIndex& speakers_;
    OptionalText left_;
    OptionalText right_;
    OptionalText accessory_;
    std::unordered_map<const SpeakerIndex::Entry*, BalloonOrientationType> orientations_;
};

void AddMotion(TextEffectType effect, ArticleText& text) {
    auto motion = std::make_shared<ActTextMotion>();
    motion->Effect = effect;
    text.UnitsAdd(motion);
}

}  // namespace

std::size_t SpeakerPlaceholderLength(std::string_view text) {
    if (!text.starts_with('[')) return 0;
    // Needs at least one digit and a closing bracket: "[2]x" gives 3, while "[]", "[12" and
    // "[NEXT]" give 0.
    const std::size_t end = text.find_first_not_of("0123456789", 1);
    return end != std::string_view::npos && end > 1 && text[end] == ']' ? end + 1 : 0;
}

// Repeated placeholders such as "[31][31]" are blank too, but "[31] " is not, because the part
// isn't trimmed here.
bool IsBlankStep(std::string_view part) {
    while (part.starts_with(NO_NAME_PLACEHOLDER)) part.remove_prefix(NO_NAME_PLACEHOLDER.size());
    return part.empty();
}

Result<std::shared_ptr<ArticlePiece>> GenerateTexts(pugi::xml_node node, const SpeakerIndex& speakers,
                                                    bool colorTags, ArticleBlock& block) {
    if (ParseString(node, "TEXT_MODE") == "FULL") return AddPiece(".full", block);
    const auto source = ParseString(node, "TEXT_TEXT");
    if (!source) return Failure("A TEXT has neither TEXT_TEXT nor the TEXT_MODE \"FULL\"", "");
    const bool big = ParseString(node, "TEXT_SIZE") == "BIG";
    const bool shaking = IsYes(node, "TEXT_STR_VIVE");

    Balloons balloons(node, speakers);
    std::shared_ptr<ArticlePiece> last;
    const auto parts = SplitSteps(*source);
    for (std::size_t index = 0; index < parts.size(); ++index) {
        if (IsBlankStep(parts[index])) {
            AddPiece(".full", block);
            continue;
        }
        auto text = MakeArticleText(parts[index], colorTags);
        if (big) AddMotion(TextEffectType::BIG, *text);
        if (shaking) AddMotion(TextEffectType::VIBRATION, *text);
        balloons.GenerateTextBalloon(*text);
        // The index counts blank steps as well: "Hi[NEXT][31][NEXT]Bye" gives .l0, .full and .l2.
        // A blank step at the end leaves `last` at the step before it.
        last = AddPiece(fmt::format(".l{}", index), block);
        last->UnitsAdd(text);
    }
    // Null here is a success, not an error, so callers must test the pointer as well as the
    // result.
    return last;
}

}  // namespace ScriptEngine
