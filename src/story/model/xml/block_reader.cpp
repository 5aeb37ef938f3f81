/*
 * Turns one XML node into a block of a story. GenerateBlock passes the block through a series of
 * generators, and those defined here add a unit only if the node has the matching elements. The
 * order of the calls sets the order of the block's children, so moving a call changes the script.
 * A failure from GenerateTexts ends the work, and the unfinished block is dropped.
 */
#include "story/model/xml/block_reader.h"

#include "story/model/units/acts.h"
#include "story/model/xml/labels.h"
#include "story/model/xml/stage_reader.h"
#include "story/model/xml/text_reader.h"
#include "story/model/xml/values.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

// One node can name several sounds. Each element of SOUND_WORDS that is present gives its own
// ArticleSound, with an ActSound child that holds the source.
void GenerateSound(pugi::xml_node node, ArticleBlock& block) {
    for (const SoundWord& word : SOUND_WORDS) {
        auto sound = std::make_shared<ArticleSound>();
        sound->Name = ParseString(node, word.element);
        if (!sound->Name) continue;
        auto act = std::make_shared<ActSound>();
        act->Source = word.source;
        if (word.source == SoundSourceType::BGM) {
            // `change` is empty if the element is missing, and then equals none of the words. In
            // that case, as with an unknown word, Effect keeps its default.
            const auto change = ParseString(node, "TEXT_VOICE_CHANGE_MODE");
            if (change == "IN") act->Effect = SoundEffectType::FADE_IN;
            if (change == "OUT") act->Effect = SoundEffectType::FADE_OUT;
            if (change == "CROSS") act->Effect = SoundEffectType::FADE_CROSS;
        }
        sound->UnitsAdd(act);
        block.UnitsAdd(sound);
    }
}

void GenerateMovie(pugi::xml_node node, ArticleBlock& block) {
    auto movie = std::make_shared<ArticleMovie>();
    movie->Name = ParseString(node, "TEXT_MOVIE");
    if (movie->Name) block.UnitsAdd(movie);
}

void GeneratePrefab(pugi::xml_node node, ArticleBlock& block) {
    auto prefab = std::make_shared<ArticlePrefab>();
    prefab->Uri = ParseString(node, "LOAD_PREFAB");
    if (prefab->Uri) block.UnitsAdd(prefab);
}

// Adds a separate act for each effect, so one camera can hold a flash, a vibration and a filter
// together. Callers set one of the two types and pass NONE for the other.
void AddEffect(CameraEffectType camera, DeviceEffectType device, ArticleCamera& article) {
    auto act = std::make_shared<ActEffect>();
    act->Camera = camera;
    act->Device = device;
    article.UnitsAdd(act);
}

// Adds a reading step that shows the screen transition, waits for its end, and continues without a tap.
void GenerateBlind(pugi::xml_node node, bool before, const StorySettings& settings, ArticleBlock& block) {
    constexpr float REST = 0.5f;  // seconds to wait after the transition
    const TransitionWord* blind =
        FindWord(TRANSITION_WORDS, &TransitionWord::word, ParseString(node, "TEXT_BLIND").value_or(""));
    // GenerateBlock calls this once before the texts and once after them. The word's own flag lets
    // it through in just one of these calls, so a node gets at most one transition.
    if (!blind || blind->isBeforeText != before) return;
    auto camera = std::make_shared<ArticleCamera>();
    AddEffect(blind->effect, DeviceEffectType::NONE, *camera);
    auto sleep = std::make_shared<ActSleep>();
    // `span` points to a member of StorySettings, so each transition word picks its own duration.
    // If that setting is 1.0, the step sleeps for 1.5 seconds.
    sleep->Span = settings.*blind->span + REST;
    auto order = std::make_shared<ActPlayerOrder>();
    order->Order = PlayerOrderType::NEXT;
    auto player = std::make_shared<ArticlePlayer>();
    // The wait must be added before the order, because children are in script order and NEXT
    // belongs after the transition.
    player->UnitsAdd(sleep);
    player->UnitsAdd(order);
    const auto piece = AddPiece(before ? ".before" : ".after", block);
    piece->UnitsAdd(camera);
    piece->UnitsAdd(player);
}

void GenerateCameraEffect(pugi::xml_node node, ArticleBlock& block) {
    auto camera = std::make_shared<ArticleCamera>();
    if (IsYes(node, "TEXT_FLASH")) AddEffect(CameraEffectType::FLASH, DeviceEffectType::NONE, *camera);
    if (IsYes(node, "TEXT_DEVICE_VIVE"))
        AddEffect(CameraEffectType::NONE, DeviceEffectType::VIBRATION, *camera);
    const auto filter =
        FindWord(FILTER_WORDS, &FilterWord::word, ParseString(node, "TEXT_EFFECT").value_or(""));
    if (filter) AddEffect(filter->effect, DeviceEffectType::NONE, *camera);
    // The camera is added only if at least one of the three elements gave it an act.
    if (!camera->Units.empty()) block.UnitsAdd(camera);
}

void GenerateAlarm(pugi::xml_node node, ArticlePiece& piece) {
    auto alarm = std::make_shared<ArticleAlarm>();
    alarm->Service = ParseString(node, "TEXT_EFFECT_25");
    alarm->Uri = ParseString(node, "TEXT_EFFECT_26");
    // Either value is enough for an alarm; the other may stay empty.
    if (alarm->Service || alarm->Uri) piece.UnitsAdd(alarm);
}

}  // namespace

Result<std::shared_ptr<ArticleBlock>> GenerateBlock(pugi::xml_node node, std::string label,
                                                    const SpeakerIndex& speakers,
                                                    const StorySettings& settings,
                                                    const std::shared_ptr<ArticleSelector>& selector) {
    auto block = std::make_shared<ArticleBlock>();
    block->Label = std::move(label);
    GenerateLayerImage(node, *block);
    GenerateLayerAnimation(node, *block);
    GenerateLive2D(node, *block);
    GenerateSound(node, *block);
    GenerateMovie(node, *block);
    // Comes before GenerateTexts so that the step with the opening transition precedes the text
    // steps.
    GenerateBlind(node, true, settings, *block);
    GenerateCameraEffect(node, *block);
    GenerateParticles(node, settings, *block);
    GeneratePrefab(node, *block);

    const auto last = GenerateTexts(node, speakers, settings.colorTags, *block);
    if (!last) return last.error();
    // A null piece isn't a failure: it leaves the alarm no step to join, so the alarm elements
    // aren't read.
    if (*last) GenerateAlarm(node, **last);
    // The selector joins only the block whose label it begins at, in a step after the texts.
    // `label` was moved from above, so the comparison needs block->Label.
    if (selector && selector->BeginLabel == block->Label) AddPiece(".selector", *block)->UnitsAdd(selector);

    GenerateBlind(node, false, settings, *block);
    // The jump is added last, so the texts, the selector and a closing transition all come before
    // the end.
    if (IsYes(node, "TEXT_END")) {
        auto jump = std::make_shared<ActJump>();
        jump->Switch = SwitchType::END;
        AddPiece(".end", *block)->UnitsAdd(jump);
    }
    return block;
}

}  // namespace ScriptEngine
