// Plays all sounds on the sound device. Without a device they are mixed in step with the frames, so that
// music still ends on time.
#pragma once

class AudioClip;
class Voice;

namespace SoundOutput {

void AllowDevice();  // allows sounds to open the device; the app calls it once at its start
bool OpenDevice();
void CloseDevice();
void ReplaceLostDevice();  // opens another device if the current one was removed

// Receives the mixed samples if there is no device: left and right in turn, Sound::kSampleRate pairs a
// second.
using Listener = std::function<void(std::span<const float>)>;
void SetListener(Listener listener);

// Begins to play a clip. Used by AudioSource. Changes to the voice's settings take effect at the end of the
// frame.
std::shared_ptr<Voice> Play(std::shared_ptr<const AudioClip> clip);

// Pauses all sounds except those whose source ignores it (AudioSource::SetIgnoresPause), or resumes them.
void PauseOthers(bool pause);

}  // namespace SoundOutput
