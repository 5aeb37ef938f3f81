/*
 * Turns one block of the story into child elements of a TEXT element. AppendStoryBlock visits the
 * block's units once and writes pictures, sounds, films and camera effects to the node as it meets
 * them. The texts of pieces can't be written that way, because they are joined in a single
 * element, so Steps gathers them first. AppendSteps must therefore run after the loop, when the
 * parts and the block-wide flags are complete.
 */
#include "story/model/xml/block_writer.h"

#include "story/model/units/acts.h"
#include "story/model/xml/color_tags.h"
#include "story/model/xml/nodes.h"
#include "story/model/xml/stage_writer.h"
#include "story/model/xml/text_reader.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

void AppendSound(const ArticleSound& sound, pugi::xml_node node) {
    const auto act = sound.Search<ActSound>();
    if (!act) return;
    const SoundWord* word = FindWord(SOUND_WORDS, &SoundWord::source, act->Source);
    AppendText(node, word->element, sound.Name);
    // Fades are kept for BGM alone; with another source the effect is left out of the XML.
    if (act->Source != SoundSourceType::BGM) return;
    if (act->Effect == SoundEffectType::FADE_IN) AppendChildNode(node, "TEXT_VOICE_CHANGE_MODE", "IN");
    if (act->Effect == SoundEffectType::FADE_OUT) AppendChildNode(node, "TEXT_VOICE_CHANGE_MODE", "OUT");
    if (act->Effect == SoundEffectType::FADE_CROSS) AppendChildNode(node, "TEXT_VOICE_CHANGE_MODE", "CROSS");
}

void AppendCamera(const ArticleCamera& camera, pugi::xml_node node) {
    for (const auto& act : camera.SearchUnits<ActEffect>()) {
        // The tests are independent, so one unit can add several elements. A camera effect found
        // in neither table adds no TEXT_BLIND or TEXT_EFFECT.
        if (const TransitionWord* blind = FindWord(TRANSITION_WORDS, &TransitionWord::effect, act->Camera)) {
            AppendChildNode(node, "TEXT_BLIND", blind->word);
        }
        if (const FilterWord* filter = FindWord(FILTER_WORDS, &FilterWord::effect, act->Camera)) {
            AppendChildNode(node, "TEXT_EFFECT", filter->word);
        }
        if (act->Camera == CameraEffectType::FLASH) AppendChildNode(node, "TEXT_FLASH", "YES");
        if (act->Device == DeviceEffectType::VIBRATION) AppendChildNode(node, "TEXT_DEVICE_VIVE", "YES");
    }
}

std::string PartOf(const ArticleText& text) {
    const std::string speaker = text.Speaker.value_or("");
    // A speaker that is a placeholder from end to end is joined to the text directly, as in
    // "[2]Hello"; another name gets a line of its own, as in "Ann\nHello".
    const bool isName = !speaker.empty() && SpeakerPlaceholderLength(speaker) != speaker.size();
    const std::string part = speaker + (isName ? "\n" : "") + WriteColorTags(text);
    // Without the space, the part would be read as a step without text.
    return IsBlankStep(part) ? " " + part : part;
}

// Collects the texts of a block's steps for one TEXT element.
struct Steps {
    std::vector<std::string> parts;
    bool big = false;
    bool shaking = false;
    bool wordless = true;

    void Add(const ArticlePiece& piece, pugi::xml_node node) {
        // Stays true if the piece has no units, or only alarms. Such a piece still has to count as
        // a step, so it gets a placeholder part below, while a piece with just a camera effect or
        // a jump adds no part.
        bool isStep = true;
        for (const auto& unit : piece.Units) {
            if (const auto* text = unit->As<ArticleText>()) {
                AddText(*text);
                isStep = false;
            } else if (const auto* alarm = unit->As<ArticleAlarm>()) {
                AppendText(node, "TEXT_EFFECT_25", alarm->Service);
                AppendText(node, "TEXT_EFFECT_26", alarm->Uri);
            } else {
                if (const auto* camera = unit->As<ArticleCamera>()) AppendCamera(*camera, node);
                const auto* jump = unit->As<ActJump>();
                if (jump && jump->Switch == SwitchType::END) AppendChildNode(node, "TEXT_END", "YES");
                isStep = false;
            }
        }
        if (isStep) parts.emplace_back(NO_NAME_PLACEHOLDER);
    }

    void AddText(const ArticleText& text) {
        parts.push_back(PartOf(text));
        wordless = false;
        for (const auto& motion : text.SearchUnits<ActTextMotion>()) {
            // The flags are for the whole block: one big or shaking text marks all of its steps.
            big |= motion->Effect == TextEffectType::BIG;
            shaking |= motion->Effect == TextEffectType::VIBRATION;
        }
    }
};

void AppendSteps(const Steps& steps, pugi::xml_node node) {
    // A lone step without words becomes TEXT_MODE. With no steps at all, or several, TEXT_TEXT is
    // written, and it is empty if there are no parts.
    if (steps.wordless && steps.parts.size() == 1) {
        AppendChildNode(node, "TEXT_MODE", "FULL");
        return;
    }
    std::string text;
    // The mark also follows the last part, so two steps give two marks.
    for (const std::string& part : steps.parts) text.append(part).append(NEXT_MARK);
    AppendChildNode(node, "TEXT_TEXT", text);
    if (steps.big) AppendChildNode(node, "TEXT_SIZE", "BIG");
    if (steps.shaking) AppendChildNode(node, "TEXT_STR_VIVE", "YES");
}

}  // namespace

void AppendStoryBlock(const ArticleBlock& block, const StorySettings& settings, pugi::xml_node node) {
    Steps steps;
    for (const auto& unit : block.Units) {
        if (const auto* image = unit->As<ArticleImage>()) AppendStoryImage(*image, settings, node);
        if (const auto* sound = unit->As<ArticleSound>()) AppendSound(*sound, node);
        if (const auto* movie = unit->As<ArticleMovie>()) AppendText(node, "TEXT_MOVIE", movie->Name);
        if (const auto* prefab = unit->As<ArticlePrefab>()) AppendText(node, "LOAD_PREFAB", prefab->Uri);
        if (const auto* camera = unit->As<ArticleCamera>()) AppendCamera(*camera, node);
        if (const auto* piece = unit->As<ArticlePiece>()) steps.Add(*piece, node);
        // The model is tested first, so a unit that passes for both types is written once.
        if (const auto* model = unit->As<ArticleLive2D>()) {
            AppendStoryModel(*model, node);
        } else if (const auto* animation = unit->As<ArticleAnimation>()) {
            AppendStoryAnimation(*animation, node);
        }
    }
    AppendSteps(steps, node);
}

}  // namespace ScriptEngine
