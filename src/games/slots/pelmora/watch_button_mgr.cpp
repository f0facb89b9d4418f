/*
 * Lets the player pick a watch and reveals a number that was settled beforehand. ShowWatch waits
 * for the pick, fills in the numbers and starts the flight without waiting for it, so its caller
 * goes on while the number is still in the air. The pick passes through m_picked, which the click
 * handlers write and ShowWatch polls.
 */
#include "games/slots/pelmora/watch_button_mgr.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/blasts/blasts.h"

REGISTER_COMPONENT(Pelmora_WatchButtonMgr)

static std::string textOf(int32_t odds) { return "x" + text::number(odds); }

void Pelmora_WatchButtonMgr::onStart() {
  for (size_t i = 0; i < m_Watch.size(); ++i)
    m_Watch[i]->click.add({this, [this, i] {
      // The first click counts; later ones find a pick already made and change nothing until
      // ShowWatch sets it back to -1.
      if (m_picked < 0) m_picked = int(i);
    }});
  init();
}

void Pelmora_WatchButtonMgr::init() {
  // A flight still under way would otherwise show its wild after this has hidden it.
  stopAll();
  m_Panel->setActive(false);
  m_TwPosNumber->object().setActive(false);
  m_Wild->setActive(false);
}

Routine Pelmora_WatchButtonMgr::ShowWatch(int32_t odds, int entry) {
  m_picked = -1;
  for (size_t i = 0; i < m_Watch.size(); ++i) {
    m_Watch[i]->object().setActive(true);
    m_Number[i]->object().parent()->setActive(false);
  }
  m_Panel->setActive(true);
  SndMgr->Play("WATCHSHOW");
  co_await until({this, [this] { return m_picked >= 0; }});
  SndMgr->Play("WATCHSELECT");
  ShowNumber(size_t(m_picked), odds);
  start(PlayNumberMove(size_t(m_picked), odds, entry));
}

void Pelmora_WatchButtonMgr::ShowNumber(size_t picked, int32_t odds) {
  std::vector<int32_t> others{1, 2, 3};
  // Two numbers remain for the two watches not picked: odds of 2 leave 1 and 3, and the swap
  // decides at random which comes first. With the middle watch picked, the row reads x1, x2, x3 or
  // x3, x2, x1.
  std::erase(others, odds);
  if (Random::global().range(0, 2)) std::swap(others[0], others[1]);
  for (size_t i = 0, other = 0; i < m_Watch.size(); ++i) {
    m_Watch[i]->object().setActive(false);
    m_Number[i]->object().parent()->setActive(true);
    m_Number[i]->text = textOf(i == picked ? odds : others[other++]);
  }
}

Routine Pelmora_WatchButtonMgr::PlayNumberMove(size_t picked, int32_t odds, int entry) {
  constexpr float kFlight = 0.6f;
  const Ref<Object> number = m_TwPosNumber->object();
  co_await seconds(0.8);
  // The flying label and the one on the wild get the same text, so the number seems to land there.
  m_TwPosNumber->text = m_WildNumber->text = textOf(odds);
  number->setWorldPos(m_Number[picked]->object().worldPos());
  number->setActive(true);
  m_Panel->setActive(false);
  co_await tween::move(number, Blasts->placeOf(entry), kFlight);
  number->setActive(false);
  m_Wild->setPos(Blasts->placeOf(entry));
  m_Wild->setActive(true);
}

Routine Pelmora_WatchButtonMgr::WildNumberHide() {
  constexpr float kTime = 0.3f;
  // With no wild on show the caller goes on at once, without the 0.3 seconds of shrinking.
  if (!m_Wild->activeSelf()) co_return;
  co_await tween::scale(m_Wild, {0, 0, 1}, kTime).ease(Ease::InBack);
  m_Wild->setActive(false);
}
