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
// The reader's first custom plan, of any price.
inline Setting<std::string> FirstPurchaseLowCustomSubscribe{"AdjustSettings::FirstPurchaseLowCustomSubscribe",
                                                            ""};
// Also the reader's first custom plan, of any price.
inline Setting<std::string> FirstPurchaseHighCustomSubscribe{
    "AdjustSettings::FirstPurchaseHighCustomSubscribe", ""};
// A beginner has completed a challenge: to exchange points.
inline Setting<std::string> BeginnerMissonExchange{"AdjustSettings::BeginnerMissonExchange", ""};
// A beginner has completed a challenge: to read a story.
inline Setting<std::string> BeginnerMissonStory{"AdjustSettings::BeginnerMissonStory", ""};
// A beginner has completed a challenge: to read a special story.
inline Setting<std::string> BeginnerMissoSpecialStory{"AdjustSettings::BeginnerMissoSpecialStory", ""};
inline Setting<std::string> Purchase{"AdjustSettings::Purchase", ""};  // any purchase
inline Setting<std::string> Reward{"AdjustSettings::Reward", ""};      // a reward for watching a video

// Sends the event with this token; `isVidSend` adds the device's ids.
void AdjustSend(const std::string& token, bool isVidSend);
// Reports a purchase; `price`: yen.
void AdjustPurchaseSend(const std::string& token, const std::string& price);

void TrackEventWakeUp();                       // reports that the app has started
void TrackEventTutorialPrologue(int titleId);  // reports that a new reader starts their first story
void TrackEventTutorialEnd(int titleId);       // reports that a new reader has read their first story

inline void TrackEventVID() { AdjustSend(VID, false); }                     // reports a new user
inline void TrackEventFirstPurchase() { AdjustSend(FirstPurchase, true); }  // reports the first purchase
// Reports the reader's first plan.
inline void TrackEventFirstPurchaseSubscribe() { AdjustSend(FirstPurchaseSubscribe, true); }
// Reports the reader's first custom plan.
inline void TrackEventFirstPurchaseLowCustomSubscribe() { AdjustSend(FirstPurchaseLowCustomSubscribe, true); }
// Also reports the reader's first custom plan.
inline void TrackEventFirstPurchaseHighCustomSubscribe() {
    AdjustSend(FirstPurchaseHighCustomSubscribe, true);
}
inline void TrackEventPurchase() { AdjustSend(Purchase, true); }  // reports any purchase
// Reports that a beginner has exchanged points.
inline void TrackEventBeginnerMissonExchange() { AdjustSend(BeginnerMissonExchange, true); }
// Reports that a beginner has read a story.
inline void TrackEventBeginnerMissonStory() { AdjustSend(BeginnerMissonStory, true); }
// Reports that a beginner has read a special story.
inline void TrackEventBeginnerMissoSpecialStory() { AdjustSend(BeginnerMissoSpecialStory, true); }
inline void TrackEventReward() { AdjustSend(Reward, true); }  // reports a reward for a video

}  // namespace AdjustSettings
