// The attribution service's settings (a token for each event), and functions that report events to it.
#pragma once

#include "core/settings.h"

namespace AdjustSettings {

// The attribution service's token for each event.
inline Setting<std::string> VID{"AdjustSettings::VID", ""};        // a new user is registered
inline Setting<std::string> WakeUp{"AdjustSettings::WakeUp", ""};  // the app has started
// A new reader starts their first story.
inline Setting<std::string> TutorialStart{"AdjustSettings::TutorialStart", ""};
// A new reader has read their first story.
inline Setting<std::string> TutorialEnd{"AdjustSettings::TutorialEnd", ""};
inline Setting<std::string> FirstPurchase{"AdjustSettings::FirstPurchase", ""};  // first purchase of any kind
// The reader's first plan.
inline Setting<std::string> FirstPurchaseSubscribe{"AdjustSettings::FirstPurchaseSubscribe", ""};
// The reader's first custom plan. There is a cheaper and a more expensive one, but either sends both events.
inline Setting<std::string> FirstPurchaseLowCustomSubscribe{"AdjustSettings::FirstPurchaseLowCustomSubscribe",
                                                            ""};
inline Setting<std::string> FirstPurchaseHighCustomSubscribe{
    "AdjustSettings::FirstPurchaseHighCustomSubscribe", ""};
// A beginner has completed a challenge: to exchange points, to read a story, or to read a special story.
inline Setting<std::string> BeginnerMissonExchange{"AdjustSettings::BeginnerMissonExchange", ""};
inline Setting<std::string> BeginnerMissonStory{"AdjustSettings::BeginnerMissonStory", ""};
inline Setting<std::string> BeginnerMissoSpecialStory{"AdjustSettings::BeginnerMissoSpecialStory", ""};
inline Setting<std::string> Purchase{"AdjustSettings::Purchase", ""};  // any purchase
inline Setting<std::string> Reward{"AdjustSettings::Reward", ""};      // a reward for watching a video

// Sends the event with this token; `isVidSend` adds the device's ids.
void AdjustSend(const std::string& token, bool isVidSend);
void AdjustPurchaseSend(const std::string& token, const std::string& price);  // `price`: yen

void TrackEventWakeUp();                       // reports that the app has started
void TrackEventTutorialPrologue(int titleId);  // reports that a new reader starts their first story
void TrackEventTutorialEnd(int titleId);       // reports that a new reader has read their first story

inline void TrackEventVID() { AdjustSend(VID, false); }  // reports a new user
inline void TrackEventFirstPurchase() { AdjustSend(FirstPurchase, true); }
inline void TrackEventFirstPurchaseSubscribe() { AdjustSend(FirstPurchaseSubscribe, true); }
// Report the reader's first custom plan. Both are sent together.
inline void TrackEventFirstPurchaseLowCustomSubscribe() { AdjustSend(FirstPurchaseLowCustomSubscribe, true); }
inline void TrackEventFirstPurchaseHighCustomSubscribe() {
    AdjustSend(FirstPurchaseHighCustomSubscribe, true);
}
inline void TrackEventPurchase() { AdjustSend(Purchase, true); }  // reports any purchase
// Report that a beginner has completed one of three challenges.
inline void TrackEventBeginnerMissonExchange() { AdjustSend(BeginnerMissonExchange, true); }
inline void TrackEventBeginnerMissonStory() { AdjustSend(BeginnerMissonStory, true); }
inline void TrackEventBeginnerMissoSpecialStory() { AdjustSend(BeginnerMissoSpecialStory, true); }
inline void TrackEventReward() { AdjustSend(Reward, true); }  // reports a reward for a video

}  // namespace AdjustSettings
