/*
 * Sorts units into the slots of a CurrentUnits, one unit per call. UpdateCurrentUnits chooses the
 * slot by the unit's kind and stores the unit itself, which replaces the slot's earlier content
 * and leaves the other slots alone. Animations and prefabs have a slot for each layer, as do
 * pictures without particles, and sounds have one for each source. UpdateCurrentStills stores
 * copies instead.
 */
#include "story/engine/player/update_current_units.h"

#include "story/model/units/placements.h"

namespace ScriptEngine {
namespace {

// The enum value is the array index, so a new layer needs arrays that are large enough for it.
std::size_t IndexOf(FarType layer) { return static_cast<std::size_t>(layer); }

// The layer that the unit's first ActFix names, or the background.
FarType LayerOf(const Unit& unit) {
    const auto fix = unit.Search<ActFix>();
    return fix ? fix->Far : FarType::BACKGROUND;
}

void GatherImage(const std::shared_ptr<ArticleImage>& image, CurrentUnits& current) {
    // Particles take precedence: a picture with both acts fills only ParticlesImage. A picture
    // with neither act changes nothing.
    if (image->Search<ActParticles>()) {
        current.ParticlesImage = image;
    } else if (const auto fix = image->Search<ActFix>()) {
        current.CurrentImages[IndexOf(fix->Far)] = image;
    }
}

void GatherSound(const std::shared_ptr<ArticleSound>& sound, CurrentUnits& current) {
    const auto act = sound->Search<ActSound>();
    // A sound without an ActSound counts as background music and replaces the one stored there.
    current.Sounds[static_cast<std::size_t>(act ? act->Source : SoundSourceType::BGM)] = sound;
}

}  // namespace

void UpdateCurrentUnits(const std::shared_ptr<Unit>& unit, CurrentUnits& current) {
    const auto take = [&unit]<class T>(std::shared_ptr<T>& slot) {
        // This cast doesn't check the type, so each case below must pass a slot that fits its
        // kind.
        slot = std::static_pointer_cast<T>(unit);
    };
    switch (unit->GetKind()) {
        case Kind::ArticleText:
            return take(current.CurrentText);
        case Kind::ArticleImage:
            return GatherImage(std::static_pointer_cast<ArticleImage>(unit), current);
        case Kind::ArticleAnimation:
        case Kind::ArticleLive2D:
            // Both kinds share these slots, so a Live2D model replaces an animation on the same
            // layer, and the other way round.
            return take(current.CurrentAnimations[IndexOf(LayerOf(*unit))]);
        case Kind::ArticleSound:
            return GatherSound(std::static_pointer_cast<ArticleSound>(unit), current);
        case Kind::ArticleCamera:
            return take(current.CurrentCamera);
        case Kind::ArticleMovie:
            // The story waits for the end of a movie, so ignore a movie without a name.
            if (!unit->As<ArticleMovie>()->Name.value_or("").empty()) take(current.CurrentMovie);
            return;
        case Kind::ArticlePrefab:
            return take(current.CurrentPrefabs[IndexOf(LayerOf(*unit))]);
        case Kind::ArticleAlarm:
            return take(current.CurrentAlarm);
        case Kind::ArticlePlayer:
            return take(current.CurrentPlayer);
        case Kind::ArticleSelector:
            // Ignore a question without choices, since nobody could answer it.
            if (unit->As<ArticleSelector>()->HasChoices()) take(current.CurrentSelector);
            return;
        default:
            return;
    }
}

void UpdateCurrentStills(const Unit& unit, CurrentUnits& current) {
    if (const auto* text = unit.As<ArticleText>()) current.CurrentText = text->CloneShallow();
    const auto* image = unit.As<ArticleImage>();
    if (!image) return;
    // Makes a copy of the picture for each ActFix, with a copy of that act added. A picture with
    // two of them on different layers thus fills two slots. On the same layer, the later one
    // stays.
    for (const auto& act : image->Units) {
        const auto* fix = act->As<ActFix>();
        if (!fix) continue;
        auto still = image->CloneShallow();
        still->UnitsAdd(fix->CloneShallow());
        current.CurrentImages[IndexOf(fix->Far)] = std::move(still);
    }
}

}  // namespace ScriptEngine
