#include "bookshelf/store/user_repository.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"

// Deletes the bookshelf's data, and resets the chosen tabs for the next reader.
static const AtStart bindings([] {
    featureHooks->DeleteBookshelf = [] {
        UserRepository::DeleteAll();
        for (const char* key : {PrefsDataKey::BOOKSHELF_SELECT_TAB, PrefsDataKey::BOOKSHELF_SELECT_FAVORITE})
            Tacet::TcPermanentData::Delete(key);
    };
});
