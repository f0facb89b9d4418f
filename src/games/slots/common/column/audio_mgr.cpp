/*
 * Fades the music out, waits for that to end, then fades the next in and waits again.
 */
#include "games/slots/common/column/audio_mgr.h"

REGISTER_COMPONENT(ColumnAudioMgr)

Routine ColumnAudioMgr::changeMusic(const char* to, float fadeIn) {
  PlayMusicFadeOut(0.5f);
  co_await until({this, [this] { return GetFadeOutOver(); }});
  PlayMusicFadeIn(to, fadeIn, 0.5f);
  co_await until({this, [this] { return GetFadeInOver(); }});
}
