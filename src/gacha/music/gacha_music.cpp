/*
 * Plays music in a loop with a cross-fade; the room's own bgm, not the path passed in, decides
 * whether anything plays at all.
 */
#include "gacha/music/gacha_music.h"

#include "gacha/data/gacha_event_top_dao.h"
#include "shell/calls/server_sounds.h"
#include "state/user/my_room_dao.h"

Task<> GachaMusic::Play(std::string path) {
    if (!MyRoom().bgm.empty())
        co_await ServerSounds::PlayRoomMusic(path, {.isCrossFade = true, .isLoop = true, .fadeTime = 0.5f});
}

std::string GachaMusic::PathOfEventMusic(int eventId) {
    const auto* event = GachaEventTopDao::Find(eventId);
    return event ? event->bgmFileName : "";
}
