/*
 * Carries out some cheat keys on the spot, such as those for fast spin, the frame rate and the
 * ticker, and sends the others on through the link.
 */
#include "games/slots/dunmoss/cheat_key.h"

#include "games/slots/dunmoss/main_game.h"
#include "games/slots/dunmoss/rules/records.h"
#include "lobby/news/ticker.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_CheatKey)

void JQ_CheatKey::onCheatBtn(int32_t key) {
  switch (key) {
    case FAST_SPIN:
      Round->m_isFastSpin = !Round->m_isFastSpin;
      return;
    case HINT_FREE:
      Round->m_isHintFree = !Round->m_isHintFree;
      return;
    case SHOW_FPS:
    case HIDE_FPS:
      return GO_FPS->EnableFPS(key == SHOW_FPS);
    case SHOW_BROADCAST:
    case HIDE_BROADCAST:
      // Without a ticker instance, the key does nothing.
      if (const Ref<TopViewBroadCast> ticker = TopViewBroadCast::Instance())
        ticker->object().setActive(key == SHOW_BROADCAST);
      return;
    case HIDE_CHEAT_KEY:  // it can still be touched
      cheatKeyBtn->color = {0, 0, 0, 1.f / 255};
      return;
    default:
      // Keys without a case of their own go out unchanged, with no check here.
      Link->send(Dunmoss_U2G_CHEAT_REQ, key);
  }
}

}  // namespace Dunmoss
