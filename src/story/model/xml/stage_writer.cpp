/*
 * Maps stage units back to the element names and words of XML scripts. The three public functions
 * at the end look up a unit's ActFix, choose a set of element names from its layer or origin, and
 * append the values to the given node. For a picture, AppendPicture picks one kind of motion, and
 * the helpers above it search the tables for a word that matches the numbers. Numbers without a
 * matching word are left out, left empty or given a middle word.
 */
#include "story/model/xml/stage_writer.h"

#include "story/model/xml/nodes.h"
#include "story/model/xml/sequences.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

// The XML elements for the picture's layer. For characters, the origin tells left from right, because the
// layer only says who is in front.
const LayerWords* WordsOf(const ActFix& fix) {
    switch (fix.Far) {
        case FarType::BACKGROUND:
            return &BACKGROUND_WORDS;
        case FarType::BACK:
            return &BACK_WORDS;
        case FarType::FRONT:
            return &FRONT_WORDS;
        case FarType::FRONT_NEAR:
            return &FRONT_NEAR_WORDS;
        // Only the origin RIGHT moves these two to the right side, and only LEFT moves BASE_R to
        // the left. With the origin CENTER, BASE_C becomes TEXT_CHARIMGL and BASE_R becomes
        // TEXT_CHARIMGR.
        case FarType::BASE_L:
        case FarType::BASE_C:
            return fix.Origin == AnchorType::RIGHT ? &RIGHT_WORDS : &LEFT_WORDS;
        case FarType::BASE_R:
            return fix.Origin == AnchorType::LEFT ? &LEFT_WORDS : &RIGHT_WORDS;
        default:
            return nullptr;
    }
}

// Scrolling backgrounds are written with the outer anchors, such as MORE_LEFT. XML scripts have no words for
// the inner ones.
AnchorType Outer(AnchorType anchor) {
    switch (anchor) {
        case AnchorType::LEFT:
            return AnchorType::MORE_LEFT;
        case AnchorType::RIGHT:
            return AnchorType::MORE_RIGHT;
        case AnchorType::TOP:
            return AnchorType::MORE_TOP;
        case AnchorType::BOTTOM:
            return AnchorType::MORE_BOTTOM;
        default:
            return anchor;
    }
}

// Looks up the word by origin alone, which is enough because no two entries of SCROLL_WORDS share
// one. LEFT is widened to MORE_LEFT and gives "R-L"; CENTER stays as it is and gives "C-C".
void AppendScroll(AnchorType origin, pugi::xml_node node) {
    const ScrollWord* scroll = FindWord(SCROLL_WORDS, &ScrollWord::origin, Outer(origin));
    if (scroll) AppendChildNode(node, "TEXT_SCROLL", scroll->word);
}

// The file name of a joined background's first half. Other names are returned unchanged.
std::string FirstHalf(const std::string& name) {
    // Each joint includes the dot of the extension, so "a." puts it back: "sky-b-a.png" and
    // "sky+a+b.png" both become "skya.png".
    for (const std::string_view joint : {"-b-a.", "+a+b."}) {
        const std::size_t place = name.rfind(joint);
        if (place != std::string::npos)
            return name.substr(0, place) + "a." + name.substr(place + joint.size());
    }
    return name;
}

// Keeps the signs of the coordinates and drops their size, horizontal letter first: (1, -1) gives
// "LT", (0, 1) gives "B" and (0, 0) gives "C".
std::string AnchorText(const Point& point) {
    std::string text = point.x > 0 ? "L" : point.x < 0 ? "R" : "";
    text += point.y > 0 ? "B" : point.y < 0 ? "T" : "";
    return text.empty() ? "C" : text;
}

// The elements describe a start and an end, so a motion needs exactly two passes to be expressed.
// Both motions share one duration element; if both are present, it gets the span of the move.
void AppendBackgroundMotions(const ActMoveSequence* move, const ActScaleSequence* scale,
                             pugi::xml_node node) {
    const bool moves = move && move->Passes.size() == 2;
    const bool scales = scale && scale->Passes.size() == 2;
    if (moves || scales) AppendNumber(node, BACKGROUND_WORDS.duration, moves ? move->Span : scale->Span);
    if (moves) {
        AppendChildNode(node, "TEXT_BACKIMG_POS_START", AnchorText(move->Passes[0]));
        AppendChildNode(node, "TEXT_BACKIMG_POS_END", AnchorText(move->Passes[1]));
    }
    if (scale) {
        AppendNumber(node, "TEXT_BACKIMG_SCALE_START", scales ? scale->Passes[0].x : 0.0f, 1.0f);
        AppendNumber(node, "TEXT_BACKIMG_SCALE_END", scales ? scale->Passes[1].x : 0.0f, 1.0f);
    }
}

// Writes each sequence as the name of the table entry with equal passes. The layer has one
// duration for all three, so `time` keeps the last span stored: if a scale of 0.5 and a move of 2
// both match entries without a span of their own, 2 is written. Reordering the three calls would
// change which span wins.
void AppendLayerMotions(const LayerWords& words, const ArticleImage& image, pugi::xml_node node) {
    float time = 0;
    const auto append = [&](const ActSequence* sequence, const NamedSequences& table, const char* element) {
        const NamedSequence* named = sequence ? FindSequence(table, sequence->Passes) : nullptr;
        if (named && !named->span) time = sequence->Span;
        // An empty name means an animation without effect.
        if (sequence) AppendChildNode(node, element, named ? named->name : "");
    };
    append(image.Search<ActColorSequence>().get(), VisibilitySequences(), words.visibility);
    append(image.Search<ActScaleSequence>().get(), ScaleSequences(), words.scale);
    append(image.Search<ActMoveSequence>().get(), MoveSequences(), words.motion);
    AppendNumber(node, words.duration, time);
    if (const auto sleep = image.Search<ActSleep>()) AppendNumber(node, words.delay, sleep->Span);
}

void AppendChange(const LayerWords& words, const ActSwap& swap, pugi::xml_node node) {
    AppendChildNode(node, "TEXT_CHANGE_CLASS", words.changeClass);
    AppendText(node, "TEXT_CHANGE_IMG", swap.SubName);
    // The first match ends the search. BLINK_FAST has the same frames as FAST, so 5 and 5 are
    // written as "FAST". A pair outside the table, such as 10 and 10, gets no TEXT_CHANGE_SPEED.
    for (const PictureChangeSpeed& speed : PICTURE_CHANGE_SPEEDS) {
        if (speed.mainFrame != swap.MainFrame || speed.subFrame != swap.SubFrame) continue;
        AppendChildNode(node, "TEXT_CHANGE_SPEED", speed.word);
        return;
    }
}

void AppendPicture(const LayerWords& words, const ActFix& fix, const ArticleImage& image,
                   pugi::xml_node node) {
    const bool background = words.layer == FarType::BACKGROUND;
    const std::string name = image.Name.value_or("");
    const bool scrolls = background && fix.Is<ActMove>();
    AppendChildNode(node, words.picture, scrolls ? FirstHalf(name) : name);
    // The order of these branches is a ranking: a swap comes before scrolling, scrolling before
    // shaking, and the sequences are reached only by a picture with none of these.
    if (const auto* swap = fix.As<ActSwap>()) {
        AppendChange(words, *swap, node);
        if (background && fix.HeightScale != 1) AppendScroll(fix.Origin, node);
    } else if (scrolls) {
        AppendScroll(fix.Origin, node);
    } else if (fix.Is<ActShake>()) {
        AppendChildNode(node, "TEXT_CHAR_VIVE", "YES");
    } else if (background) {
        AppendBackgroundMotions(image.Search<ActMoveSequence>().get(), image.Search<ActScaleSequence>().get(),
                                node);
    } else {
        AppendLayerMotions(words, image, node);
    }
}

// The act holds numbers, which become words again by comparison with the preset of the same type.
// With a VolumeLittle of 10 and a VolumeMuch of 50, a volume of 50 gives "MUCH" and 30 gives
// "NORMAL". Saving with other presets can therefore change the words.
void AppendStoryParticles(const std::string& name, const ActParticles& act, const StorySettings& settings,
                          pugi::xml_node node) {
    const ParticleWords* words = FindWord(PARTICLE_WORDS, &ParticleWords::type, act.Type);
    const auto found = settings.particles.find(act.Type);
    if (!words || found == settings.particles.end()) return;
    const IParticleEffect& preset = found->second;
    AppendChildNode(node, words->picture, name);
    AppendChildNode(node, words->layer, EnumName(act.Far));
    AppendChildNode(node, words->volume,
                    act.Volume == preset.VolumeLittle ? "LITTLE"
                    : act.Volume == preset.VolumeMuch ? "MUCH"
                                                      : "NORMAL");
    AppendChildNode(node, words->speed,
                    act.Speed == preset.SpeedSlow   ? "SLOW"
                    : act.Speed == preset.SpeedFast ? "FAST"
                                                    : "MIDDLE");
}

}  // namespace

void AppendStoryImage(const ArticleImage& image, const StorySettings& settings, pugi::xml_node node) {
    if (const auto fix = image.Search<ActFix>()) {
        if (const LayerWords* words = WordsOf(*fix)) AppendPicture(*words, *fix, image, node);
    }
    if (const auto particles = image.Search<ActParticles>()) {
        AppendStoryParticles(image.Name.value_or(""), *particles, settings, node);
    }
}

void AppendStoryAnimation(const ArticleAnimation& animation, pugi::xml_node node) {
    const auto fix = animation.Search<ActFix>();
    // An animation without an ActFix counts as a background.
    const LayerWords* words = fix ? WordsOf(*fix) : &BACKGROUND_WORDS;
    if (words) AppendText(node, words->picture, animation.Uri);
}

void AppendStoryModel(const ArticleLive2D& model, pugi::xml_node node) {
    const auto fix = model.Search<ActFix>();
    const bool right = fix && fix->Origin == AnchorType::RIGHT;
    // The index relies on MODEL_WORDS listing the left side first. Whatever is not anchored RIGHT,
    // including a model without an ActFix, goes to the left.
    const ModelWords& words = MODEL_WORDS[right ? 1 : 0];
    AppendText(node, words.model, model.Uri);
    AppendText(node, words.bodyMotion, model.BodyMotion);
    AppendText(node, words.faceMotion, model.FaceMotion);
    if (fix && fix->Far == FarType::BACK) AppendChildNode(node, words.layer, "BACK");
}

}  // namespace ScriptEngine
