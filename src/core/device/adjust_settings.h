// Reports events to Adjust, the attribution service. Each event has a token, which a settings file can
// replace.
#pragma once

#include "core/settings.h"

namespace AdjustSettings {

// The service's token for each event.
inline Setting<std::string> VID{"AdjustSettings::VID", ""};        // token for: a new user is registered
inline Setting<std::string> WakeUp{"AdjustSettings::WakeUp", ""};  // token for: the app has started
// Token for: a new reader starts their first story.
inline Setting<std::string> TutorialStart{"AdjustSettings::TutorialStart", ""};
// Token for: a new reader has read their first story.
inline Setting<std::string> TutorialEnd{"AdjustSettings::TutorialEnd", ""};
// Token for: the first purchase of any kind.
inline Setting<std::string> FirstPurchase{"AdjustSettings::FirstPurchase", ""};
// Token for: the reader's first normal plan.
inline Setting<std::string> FirstPurchaseSubscribe{"AdjustSettings::FirstPurchaseSubscribe", ""};
// Token for: the reader's first custom plan, whatever its price.
inline Setting<std::string> FirstPurchaseLowCustomSubscribe{"AdjustSettings::FirstPurchaseLowCustomSubscribe",
                                                            ""};
// Token for a second event about the first custom plan, whatever its price.
inline Setting<std::string> FirstPurchaseHighCustomSubscribe{
    "AdjustSettings::FirstPurchaseHighCustomSubscribe", ""};
// Token for: a beginner has completed the challenge to exchange points.
inline Setting<std::string> BeginnerMissonExchange{"AdjustSettings::BeginnerMissonExchange", ""};
// Token for: a beginner has completed the challenge to read a story.
inline Setting<std::string> BeginnerMissonStory{"AdjustSettings::BeginnerMissonStory", ""};
// Token for: a beginner has completed the challenge to read a special story.
inline Setting<std::string> BeginnerMissoSpecialStory{"AdjustSettings::BeginnerMissoSpecialStory", ""};
inline Setting<std::string> Purchase{"AdjustSettings::Purchase", ""};  // token for: a purchase
inline Setting<std::string> Reward{"AdjustSettings::Reward", ""};  // token for: a reward for watching a video

// Sends the event with this token to Adjust; `isVidSend` adds the device's ids.
void AdjustSend(const std::string& token, bool isVidSend);
// Reports a purchase to Adjust; `price`: yen.
void AdjustPurchaseSend(const std::string& token, const std::string& price);

void TrackEventWakeUp();                       // reports that the app has started
void TrackEventTutorialPrologue(int titleId);  // reports that a new reader starts their first story
void TrackEventTutorialEnd(int titleId);       // reports that a new reader has read their first story

inline void TrackEventVID() { AdjustSend(VID, false); }  // reports a new user
inline void TrackEventFirstPurchase() { AdjustSend(FirstPurchase, true); }
// Reports the reader's first normal plan.
inline void TrackEventFirstPurchaseSubscribe() { AdjustSend(FirstPurchaseSubscribe, true); }
// Reports the reader's first custom plan, whatever its price.
inline void TrackEventFirstPurchaseLowCustomSubscribe() { AdjustSend(FirstPurchaseLowCustomSubscribe, true); }
// Sends a second event about the first custom plan, whatever its price.
inline void TrackEventFirstPurchaseHighCustomSubscribe() {
    AdjustSend(FirstPurchaseHighCustomSubscribe, true);
}
inline void TrackEventPurchase() { AdjustSend(Purchase, true); }
// Report the challenges that a beginner completes: to exchange points, to read a story, and to read a special
// story.
inline void TrackEventBeginnerMissonExchange() { AdjustSend(BeginnerMissonExchange, true); }
inline void TrackEventBeginnerMissonStory() { AdjustSend(BeginnerMissonStory, true); }
inline void TrackEventBeginnerMissoSpecialStory() { AdjustSend(BeginnerMissoSpecialStory, true); }
inline void TrackEventReward() { AdjustSend(Reward, true); }  // reports a reward for watching a video

}  // namespace AdjustSettings
