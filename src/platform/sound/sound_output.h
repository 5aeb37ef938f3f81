// Where all sound goes: to the device or, without one, on in step with the frames, so that a piece of music
// ends when it should though nobody hears it.
#pragma once

class AudioClip;
class Voice;

namespace SoundOutput {

void UseDevice();   // the app calls it once at its start: the first sound opens the device, or a later one
bool OpenDevice();  // now; false where the machine has none
void CloseDevice();
void FollowDevices();  // another takes over from one that is gone

// Hears what is mixed without a device: left and right in turn, Sound::kRate pairs a second.
using Listener = std::function<void(std::span<const float>)>;
void SetListener(Listener listener);

// For sources. What they wish of the voice is heard when the frame is complete.
std::shared_ptr<Voice> Play(std::shared_ptr<const AudioClip> clip);

// Pauses all that isn't in front, until told otherwise.
void PauseOthers(bool rest);

}  // namespace SoundOutput
