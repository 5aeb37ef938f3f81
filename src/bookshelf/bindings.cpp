#include "bookshelf/store/user_repository.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

static const AtStart bindings([] { upperFloors->DeleteBookshelf = [] { UserRepository::DeleteAll(); }; });
