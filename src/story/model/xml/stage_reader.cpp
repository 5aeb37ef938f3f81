/*
 * Reads the visual elements of a TEXT node and adds them to a block as units. Pictures and
 * animations share one path: GenerateLayers reads a name for each layer, has one function work out
 * the placement and another make the unit. The placement can be changed between these two calls,
 * which GenerateLayerCharacter needs, because the characters' layers depend on both of them.
 * Models and particles have no such dependency, so their functions build units straight from their
 * word tables.
 */
#include "story/model/xml/stage_reader.h"

#include "story/model/xml/sequences.h"
#include "story/model/xml/values.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

// The position of a picture, and its animations, which may begin with a pause. Each animation gets a copy of
// the position.
struct Placement {
    // May be an ActMove, ActSwap or ActShake, in which case there are no motions and this object
    // itself goes into the picture.
    std::shared_ptr<ActFix> fix;
    std::vector<std::shared_ptr<Unit>> motions;
};

Placement PlacementOf(const LayerWords& words) {
    auto fix = std::make_shared<ActFix>();
    fix->Far = words.layer;
    fix->Origin = words.origin;
    fix->HeightScale = 1;
    return {fix, {}};
}

// Converts an anchor such as "LB" to the picture's offset from the stage's centre, in stage widths and
// heights. "L" shows the picture's left side, so it moves the picture to the right.
Point ParsePoint(std::string text) {
    const auto side = [&text](std::string_view positive, std::string_view negative) {
        // `positive` is tried first, so it wins if both sides are named, and neither gives 0. "LB"
        // becomes (0.5, 0.5) and "R" becomes (-0.5, 0).
        if (text.find_first_of(positive) != std::string::npos) return 0.5f;
        return text.find_first_of(negative) != std::string::npos ? -0.5f : 0.0f;
    };
    return {side("Ll", "Rr"), side("Bb", "Tt"), 0, 0};
}

Placement ScrollingBackground(std::string_view word) {
    auto move = std::make_shared<ActMove>();
    move->Far = FarType::BACKGROUND;
    // An unknown word still gives an ActMove on the background layer, just without the values of
    // the table.
    if (const ScrollWord* scroll = FindWord(SCROLL_WORDS, &ScrollWord::word, word)) {
        move->Origin = scroll->origin;
        move->Destination = scroll->destination;
        move->WidthScale = scroll->widthScale;
        move->HeightScale = scroll->heightScale;
    }
    return {move, {}};
}

Placement ModifyBackgroundImage(pugi::xml_node node) {
    const std::string scroll = ParseString(node, "TEXT_SCROLL").value_or("");
    // Scrolling rules out the other background animations: their elements aren't read.
    if (!scroll.empty()) return ScrollingBackground(scroll);

    Placement placement = PlacementOf(BACKGROUND_WORDS);
    const float span = ParseFloat(node, BACKGROUND_WORDS.duration);
    auto move = std::make_shared<ActMoveSequence>();
    const auto start = ParseString(node, "TEXT_BACKIMG_POS_START");
    const auto end = ParseString(node, "TEXT_BACKIMG_POS_END");
    // Both ends are needed for a movement. With one missing, the sequence is added without key
    // frames.
    if (start && end) {
        move->Span = span;
        move->Passes = {ParsePoint(*start), ParsePoint(*end)};
    }
    auto scale = std::make_shared<ActScaleSequence>();
    const float from = ParseFloat(node, "TEXT_BACKIMG_SCALE_START", 1);
    const float to = ParseFloat(node, "TEXT_BACKIMG_SCALE_END", 1);
    // A zero at either end leaves the scale sequence without key frames.
    if (from != 0 && to != 0) {
        scale->Span = span;
        scale->Passes = {{from, from, from, 0}, {to, to, to, 0}};
    }
    // Both sequences are added even when they have no key frames, so the motions are never empty
    // here, and the position reaches the picture as copies in them.
    placement.motions = {move, scale};
    return placement;
}

Placement ModifyLayerImage(pugi::xml_node node, const LayerWords& words) {
    Placement placement = PlacementOf(words);
    const auto visibility = ParseString(node, words.visibility);
    const auto scale = ParseString(node, words.scale);
    const auto motion = ParseString(node, words.motion);
    // Delay and duration matter only to animations, so without one the plain position is enough.
    if (!visibility && !scale && !motion) return placement;
    const float warmup = ParseFloat(node, words.delay);
    if (warmup > 0) {
        auto sleep = std::make_shared<ActSleep>();
        sleep->Span = warmup;
        placement.motions.push_back(sleep);
    }
    const float span = ParseFloat(node, words.duration);
    // One named animation brings all three sequences; the ones without a name have no key frames.
    placement.motions.push_back(GenerateColorSequence(visibility.value_or(""), span));
    placement.motions.push_back(GenerateScaleSequence(scale.value_or(""), span));
    placement.motions.push_back(GenerateMoveSequence(motion.value_or(""), span));
    return placement;
}

// A picture that is swapped or shaken has no other animations.
Placement ImagePlacement(pugi::xml_node node, const LayerWords& words) {
    const bool background = words.layer == FarType::BACKGROUND;
    Placement placement = background ? ModifyBackgroundImage(node) : ModifyLayerImage(node, words);
    const auto change = ParseString(node, "TEXT_CHANGE_CLASS");
    // The swap names its layer by class. If the class belongs to another layer, this picture keeps
    // its usual placement.
    if (change && !words.changeClass.empty() && *change == words.changeClass) {
        const std::string speed = ParseString(node, "TEXT_CHANGE_SPEED").value_or("");
        const PictureChangeSpeed* frames = FindWord(PICTURE_CHANGE_SPEEDS, &PictureChangeSpeed::word, speed);
        // A missing or unknown speed falls back to the first entry of the table.
        if (!frames) frames = &PICTURE_CHANGE_SPEEDS.front();
        // The swap starts from the position already worked out, and the motions are dropped.
        return {std::make_shared<ActSwap>(*placement.fix, ParseString(node, "TEXT_CHANGE_IMG"),
                                          frames->mainFrame, frames->subFrame),
                {}};
    }
    const bool character = words.layer == FarType::BASE_L || words.layer == FarType::BASE_R;
    // A TEXT_CHANGE_CLASS for any layer rules out shaking, even if this picture isn't the one
    // swapped.
    if (!change && character && IsYes(node, "TEXT_CHAR_VIVE")) {
        return {std::make_shared<ActShake>(*placement.fix), {}};
    }
    return placement;
}

Placement AnimationPlacement(pugi::xml_node, const LayerWords& words) { return PlacementOf(words); }

// A wide scrolling background is stored as two halves, "rooma.jpg" and "roomb.jpg". Returns the name of the
// joined picture: "room-b-a.jpg", or "room+a+b.jpg" if it scrolls vertically.
std::string JoinedHalves(const std::filesystem::path& path, const std::string& extension, AnchorType origin) {
    const std::string stem = path.stem().string();
    const bool upright = origin == AnchorType::MORE_BOTTOM || origin == AnchorType::MORE_TOP;
    const bool sideways = origin == AnchorType::MORE_LEFT || origin == AnchorType::MORE_RIGHT;
    // Either half leads to the same joined name. Names without a final lower-case "a" or "b", and
    // other origins, are returned unchanged.
    if (!(upright || sideways) || !(stem.ends_with('a') || stem.ends_with('b'))) return path.string();
    return stem.substr(0, stem.size() - 1) + (upright ? "+a+b" : "-b-a") + extension;
}

std::shared_ptr<Unit> MakeArticleImage(const std::string& name, const Placement& placement) {
    const std::filesystem::path path(name);
    std::string extension = path.extension().string();
    std::transform(extension.begin(), extension.end(), extension.begin(),
                   [](unsigned char c) { return std::tolower(c); });
    // Null for other types of file. The extension was put in lower case first, so ".PNG" is
    // accepted.
    if (extension != ".png" && extension != ".jpg") return nullptr;

    auto image = std::make_shared<ArticleImage>();
    const bool scrolls = placement.fix->Is<ActMove>();
    image->Name = scrolls ? JoinedHalves(path, extension, placement.fix->Origin) : name;
    // With motions, the position isn't added as a unit of its own; the loop below copies it into
    // each motion that is an ActFix, and others go in unchanged.
    if (placement.motions.empty()) image->UnitsAdd(placement.fix);
    for (const auto& motion : placement.motions) {
        if (auto* place = motion->As<ActFix>()) place->AssignFix(*placement.fix);
        image->UnitsAdd(motion);
    }
    for (const auto& unit : image->Units) {
        // Ties the group to this picture, so that two pictures with the same animation don't share
        // one.
        if (unit->Group) *unit->Group += "." + *image->Name;
    }
    return image;
}

std::shared_ptr<Unit> MakeArticleAnimation(const std::string& name, const Placement& placement) {
    // Unlike the picture test, this one is case-sensitive: ".SWF" gives null.
    if (std::filesystem::path(name).extension() != ".swf") return nullptr;
    auto animation = std::make_shared<ArticleAnimation>();
    animation->Uri = name;
    animation->UnitsAdd(placement.fix);
    return animation;
}

using MakeLayer = std::shared_ptr<Unit> (*)(const std::string& name, const Placement& placement);
using MakePlacement = Placement (*)(pugi::xml_node node, const LayerWords& words);

struct CharacterFarItem {
    std::string Name;
    float Value;  // the character's scale; the larger character is in front
    Placement Act;
};

void GenerateLayerCharacter(pugi::xml_node node, MakePlacement place, MakeLayer make, ArticleBlock& block) {
    std::vector<CharacterFarItem> characters;
    for (const LayerWords* words : {&LEFT_WORDS, &RIGHT_WORDS}) {
        const auto name = ParseString(node, words->picture);
        if (!name) continue;
        CharacterFarItem& character =
            characters.emplace_back(CharacterFarItem{*name, 0, place(node, *words)});
        for (const auto& motion : character.Act.motions) {
            if (const auto* scale = motion->As<ActScaleSequence>()) character.Value = scale->Average();
        }
    }
    if (characters.size() == 1) {
        // A lone character stands in the centre, whichever side its element names.
        characters[0].Act.fix->Origin = AnchorType::CENTER;
        characters[0].Act.fix->Far = FarType::BASE_C;
    } else if (characters.size() == 2) {
        // The larger one has to come first, since it gets BASE_L and is added first. With 1 on the
        // left and 1.2 on the right they are swapped; their origins don't change. Equal scales
        // keep the left one first.
        if (characters[0].Value < characters[1].Value) std::swap(characters[0], characters[1]);
        characters[0].Act.fix->Far = FarType::BASE_L;
        characters[1].Act.fix->Far = FarType::BASE_R;
    }
    // Units are made last, because making one copies the position into its motions; later changes
    // to the fix wouldn't reach them.
    for (const auto& character : characters) block.UnitsAdd(make(character.Name, character.Act));
}

void GenerateLayers(pugi::xml_node node, MakePlacement place, MakeLayer make, ArticleBlock& block) {
    // Sets the order of units in the block: background, back, front, near front, then the
    // characters.
    for (const LayerWords* words : {&BACKGROUND_WORDS, &BACK_WORDS, &FRONT_WORDS, &FRONT_NEAR_WORDS}) {
        const auto name = ParseString(node, words->picture);
        if (name) block.UnitsAdd(make(*name, place(node, *words)));
    }
    GenerateLayerCharacter(node, place, make, block);
}

void AssignActParticle(const IParticleEffect& preset, std::string_view volume, std::string_view speed,
                       ActParticles& act) {
    act.Size = preset.Size;
    // Any other word, or none, selects the normal value, for speed as well.
    act.Volume = volume == "MUCH"     ? preset.VolumeMuch
                 : volume == "LITTLE" ? preset.VolumeLittle
                                      : preset.VolumeNormal;
    act.Speed = speed == "FAST" ? preset.SpeedFast : speed == "SLOW" ? preset.SpeedSlow : preset.SpeedNormal;
}

}  // namespace

void GenerateLayerImage(pugi::xml_node node, ArticleBlock& block) {
    GenerateLayers(node, &ImagePlacement, &MakeArticleImage, block);
}

void GenerateLayerAnimation(pugi::xml_node node, ArticleBlock& block) {
    GenerateLayers(node, &AnimationPlacement, &MakeArticleAnimation, block);
}

void GenerateLive2D(pugi::xml_node node, ArticleBlock& block) {
    for (const ModelWords& words : MODEL_WORDS) {
        auto model = std::make_shared<ArticleLive2D>();
        model->Uri = ParseString(node, words.model);
        if (!model->Uri) continue;
        model->BodyMotion = ParseString(node, words.bodyMotion);
        model->FaceMotion = ParseString(node, words.faceMotion);
        auto fix = std::make_shared<ActFix>();
        fix->Origin = words.origin;
        // A missing layer means FRONT here, but BACK for particles below.
        fix->Far = ParseString(node, words.layer) == "BACK" ? FarType::BACK : FarType::FRONT;
        model->UnitsAdd(fix);
        block.UnitsAdd(model);
    }
}

void GenerateParticles(pugi::xml_node node, const StorySettings& settings, ArticleBlock& block) {
    for (const ParticleWords& words : PARTICLE_WORDS) {
        const std::string picture = ParseString(node, words.picture).value_or("");
        if (picture.empty()) continue;
        auto act = std::make_shared<ActParticles>();
        act->Type = words.type;
        act->Far = ParseString(node, words.layer) == "FRONT" ? TinyFarType::FRONT : TinyFarType::BACK;
        const auto preset = settings.particles.find(words.type);
        // Without a preset for this type, size, volume and speed keep the values that ActParticles
        // starts with.
        if (preset != settings.particles.end()) {
            const std::string volume = ParseString(node, words.volume).value_or("");
            AssignActParticle(preset->second, volume, ParseString(node, words.speed).value_or(""), *act);
        }
        auto image = std::make_shared<ArticleImage>();
        image->Name = picture;
        image->UnitsAdd(act);
        block.UnitsAdd(image);
    }
}

}  // namespace ScriptEngine
