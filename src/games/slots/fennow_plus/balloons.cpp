#include <algorithm>
#include <numeric>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/fennow_plus/bonus_stage.h"
#include "games/slots/fennow_plus/main_game.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::Bonus1Stage)

constexpr float kPulseTime = 0.8f, kSpellTime = 1;  // of the trick: the moment at which the balloon bursts

void Bonus1Stage::Recv_SpinAck(const Cmd_Bonus1SpinAck& ack) {
  if (!ack.m_beStop && ack.m_type >= m_gifts.size()) throw Error("no balloon hides such a gift");
  m_ack = ack;
  m_win = ack.m_win;
  Main->answered();
}

void Bonus1Stage::readyBalloons() {
  for (const Ref<Object>& balloon : m_balloons) {
    tween::killOn(balloon);
    balloon->setActive(true);
    balloon->setScale({1, 1, 1});
    balloon->find("Light")->setActive(false);
  }
}

void Bonus1Stage::pulse(int32_t balloon, int times) {
  const Ref<Object> it = m_balloons.at(size_t(balloon));
  it->find("Light")->setActive(true);
  tween::scale(it, {1.15f, 1.15f, 1}, kPulseTime / 2).ease(Ease::InOutSine).loops(2 * times, true);
}

void Bonus1Stage::focus(int32_t balloon) {
  readyBalloons();
  pulse(balloon, 1);
  sounds().Play("SD_35Move_01");
}

Routine Bonus1Stage::Play(bool) {
  constexpr int kEndless = 1000;
  m_gift->object().setActive(false);
  m_boom->setActive(false);
  m_winNumber->object().setActive(false);
  m_fennow->play(0, "idle", true);
  readyBalloons();
  co_await enter("SD_34Bonus_01", 0, 1.6f);
  for (;;) {
    m_btnFocusList.resize(m_balloons.size());
    std::iota(m_btnFocusList.begin(), m_btnFocusList.end(), 0);
    co_await choose(kPulseTime);
    sounds().Play("SD_36Selec_01");
    readyBalloons();
    for (const Ref<Object>& balloon : m_balloons) balloon->setActive(balloon == m_balloons[size_t(m_userSelectIndex)]);
    pulse(m_userSelectIndex, kEndless);

    Main->ask(FNW_U2G_BONUS_SHOOTING_REQ, FNW_G2U_BONUS_SHOOTING_ACK);
    co_await Main->answer();
    co_await seconds(0.4);
    m_fennow->play(0, "trick", false);
    m_fennow->queue(0, "idle", true);
    co_await seconds(kSpellTime);
    burst();
    if (m_ack.m_beStop) break;

    co_await showGift();
    bars().bottom().AddWinMoney(prizeOdds() * totalBet());
    readyBalloons();
    co_await riseIn(m_balloonsContainer, 800, 0.8f, Ease::OutQuad);
  }
  co_await seconds(0.4);
  sounds().Play("SD_29Lose_01");
  co_await seconds(1.1);
  m_fennow->play(0, "sad", false);
  co_await seconds(m_fennow->current()->length);
}

int32_t Bonus1Stage::prizeOdds() const { return Main->m_cmdOddsListAck.m_bonus1Odds.at(m_ack.m_type); }

void Bonus1Stage::burst() {
  Object& balloon = *m_balloons[size_t(m_userSelectIndex)];
  m_boom->setPos(m_boom->parent()->toLocal(balloon.worldPos()));
  balloon.setActive(false);
  m_boom->setActive(false);
  m_boom->setActive(true);
  sounds().Play("SD_38balloon_01");
}

// It swells out of the balloon with what it is worth, and flies to its row of the table.
Routine Bonus1Stage::showGift() {
  constexpr float kSecsForUnit = 0.0009f, kSmall = 0.4f;
  const int32_t prize = int32_t(m_ack.m_type);
  Object& gift = m_gift->object();
  m_gift->picture = m_gifts[size_t(prize)];
  m_gift->nativeSize();
  gift.setPos(m_boom->pos());
  gift.setScale({0.6f, 0.6f, 1});
  gift.setActive(true);
  m_winNumber->text = text::number(inCents(prizeOdds() * totalBet()));
  sounds().Play("SD_40Win_01");
  co_await tween::scale(gift, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
  co_await riseIn(m_winNumber->object(), 40, 0.25f);
  m_oddsTable->FlashOdds(prize, 0.14f);
  co_await seconds(2);
  m_oddsTable->ReadyState();
  const Vec3 target = gift.parent()->toLocal(m_oddsTable->m_focus[size_t(prize)]->worldPos());
  const float secs = std::max(length(target - gift.pos()) * kSecsForUnit, 0.1f);
  tween::scale(gift, {kSmall, kSmall, 1}, secs);
  co_await tween::move(gift, target, secs).ease(Ease::Linear);
  gift.setActive(false);
  m_winNumber->object().setActive(false);
}

}  // namespace FennowPlus
