/*
 * Holds one shared object for each group of settings and gives out references to it, so a change
 * made by a screen is seen by all later readers. SettingsForReading gathers the values for reading
 * a script from these groups.
 */
#include "story/engine/site/site_config.h"

#include "core/settings.h"

namespace ScriptEngine::Site {
namespace {

RunState<DisplayConfig> display;
RunState<TextBoxConfig> textBox;
RunState<SelectorConfig> selector;
RunState<HistoryConfig> history;
RunState<ErrorConfig> error;
RunState<SystemConfig> system;
RunState<EffectConfig> effect;
RunState<PlayerConfig> player;
// The presets start with those of a new StorySettings, not with an empty map.
RunState<ParticlePresets> particles([] { return StorySettings().particles; });
// The secret for encrypted story packages. Without it, they can't be read.
Setting<std::string> PackageSeed("PackageSeed", {});

}  // namespace

// Assigning to the returned reference replaces the whole group: after TextBoxConfig::Instance() =
// {.WaitSkip = 0.1f}, WaitBack is 200 again, even if a screen had changed it.
DisplayConfig& DisplayConfig::Instance() { return display; }
TextBoxConfig& TextBoxConfig::Instance() { return textBox; }
SelectorConfig& SelectorConfig::Instance() { return selector; }
HistoryConfig& HistoryConfig::Instance() { return history; }
ErrorConfig& ErrorConfig::Instance() { return error; }
SystemConfig& SystemConfig::Instance() { return system; }
EffectConfig& EffectConfig::Instance() { return effect; }
PlayerConfig& PlayerConfig::Instance() { return player; }
ParticlePresets& GetParticlePresets() { return particles; }

StorySettings SettingsForReading(bool colorTags) {
    // The values are read at the time of the call, so screens must change their settings before
    // it.
    StorySettings settings;
    settings.selectorStyle = SelectorConfig::Instance().Style;
    settings.colorTags = colorTags;
    const EffectConfig& effects = EffectConfig::Instance();
    settings.shutterSpan = effects.ShutterSpan;
    settings.fadeSpan = effects.FadeSpan;
    settings.winkSpan = effects.WinkSpan;
    settings.winkSlowlySpan = effects.WinkSlowlySpan;
    settings.particles = GetParticlePresets();
    settings.cipherSeed = PackageSeed;
    return settings;
}

}  // namespace ScriptEngine::Site
