/*
 * Adds a button for each menu entry, and checks at the tap whether the entry is allowed, so a
 * later change of the debug mark counts without a new menu.
 */
#include "app/devtools/menu/entry.h"

#include "app/devtools/server/debug_server.h"

void AddEntries(DebugPanelRe& panel, DebugSheet& sheet, std::span<const MenuEntry> entries) {
    for (const MenuEntry& entry : entries) {
        sheet.AddButton(entry.label, [&panel, entry] {
            const bool isAllowed = !entry.isDebugOnly || DebugServer::state->isDebug;
            if (!DebugServer::ErrorPopup(isAllowed ? DebugServer::SUCCESS : DebugServer::ACT_DEBUG_ERROR))
                entry.tap(panel);
        });
    }
}
