// Which account the scene for deleted ones brings back: SessionDataKey::RESTORE_TYPE.
#pragma once

inline constexpr int RESTORE_TYPE_TERMINAL = 1;  // that of this device
inline constexpr int RESTORE_TYPE_TRANSFER = 2;  // one that is to come here
