// Reports events to Adjust, the attribution service. A token stands for each event.
#pragma once

#include "core/settings.h"

namespace AdjustSettings {

inline Setting<std::string> VID{"AdjustSettings::VID", ""};
inline Setting<std::string> WakeUp{"AdjustSettings::WakeUp", ""};
inline Setting<std::string> TutorialStart{"AdjustSettings::TutorialStart", ""};
inline Setting<std::string> TutorialEnd{"AdjustSettings::TutorialEnd", ""};
inline Setting<std::string> FirstPurchase{"AdjustSettings::FirstPurchase", ""};
inline Setting<std::string> FirstPurchaseSubscribe{"AdjustSettings::FirstPurchaseSubscribe", ""};
inline Setting<std::string> FirstPurchaseLowCustomSubscribe{"AdjustSettings::FirstPurchaseLowCustomSubscribe",
                                                            ""};
inline Setting<std::string> FirstPurchaseHighCustomSubscribe{
    "AdjustSettings::FirstPurchaseHighCustomSubscribe", ""};
inline Setting<std::string> BeginnerMissonExchange{"AdjustSettings::BeginnerMissonExchange", ""};
inline Setting<std::string> BeginnerMissonStory{"AdjustSettings::BeginnerMissonStory", ""};
inline Setting<std::string> BeginnerMissoSpecialStory{"AdjustSettings::BeginnerMissoSpecialStory", ""};
inline Setting<std::string> Purchase{"AdjustSettings::Purchase", ""};
inline Setting<std::string> Reward{"AdjustSettings::Reward", ""};

// `isVidSend` adds the device's ids.
void AdjustSend(const std::string& token, bool isVidSend);
// `price`: yen.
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
// These report that a beginner has completed a challenge.
inline void TrackEventBeginnerMissonExchange() { AdjustSend(BeginnerMissonExchange, true); }
inline void TrackEventBeginnerMissonStory() { AdjustSend(BeginnerMissonStory, true); }
inline void TrackEventBeginnerMissoSpecialStory() { AdjustSend(BeginnerMissoSpecialStory, true); }
inline void TrackEventReward() { AdjustSend(Reward, true); }  // reports a reward for watching a video

}  // namespace AdjustSettings
