/*
 * Plays the fighters' animations and switches the effects between them on and off. It keeps no
 * time of its own: the caller sets the pace, and must end what lasts, such as after-images, the
 * red colour and held poses. BonusCharacterEftInit puts all that back to rest.
 */
#include "games/slots/yarnock/bonus_eft.h"

REGISTER_COMPONENT(YrnK_BonusEft)

void YrnK_BonusEft::restart(const Ref<Object>& effect) {
  // Switched off first, so that an effect still on from last time begins anew.
  effect->setActive(false);
  effect->setActive(true);
}

void YrnK_BonusEft::ShowYarnok_Act(YK_Action action) {
  m_sklYarnock->play(0, enumName(action), action == Idle);
  // WaZa is held after it has played, until the caller sends WaZa_end, which then leads back to
  // rest.
  if (action != Idle && action != WaZa) m_sklYarnock->queue(0, "Idle", true);
}

void YrnK_BonusEft::ShowCattleKing_Act(CK_Action action) {
  if (action == Stand) {
    m_sklCattleKing->play(0, "Idle", true);
    return;
  }
  m_sklCattleKing->play(0, enumName(action), false);
  // After Def, GetHurt and Reborn_fall nothing is queued, so the caller has to bring him back with
  // Def_To_Idle or Reborn_up.
  if (action == Def_To_Idle || action == Reborn_up) m_sklCattleKing->queue(0, "Idle", true);
}

void YrnK_BonusEft::SetCattleKing_Color(bool bToRed) {
  constexpr Color kRed{1, 0.3f, 0.25f, 1};
  // The red pulse repeats without end, so it is stopped here before the colour is reset.
  tween::killOn(m_sklCattleKing);
  m_sklCattleKing->color = {};
  if (bToRed) tween::color(m_sklCattleKing, kRed, 0.12f).loops(-1, true);
}

void YrnK_BonusEft::SetYKLightEft(bool bIsFirst, Vec3 place) {
  Object& ghost = light(bIsFirst)->object();
  ghost.setPos(place);
  ghost.setActive(true);
}

void YrnK_BonusEft::ShowEarthQuake(bool isWaZa) {
  m_goEarthEft->setScale(isWaZa ? Vec3{1.5f, 1.5f, 1} : Vec3{1, 1, 1});
  restart(m_goEarthEft);
}

void YrnK_BonusEft::ShowYK_Atk_Eft(Vec3 place) {
  m_goYK_Atk_Eft->setPos(place);
  restart(m_goYK_Atk_Eft);
}

void YrnK_BonusEft::BonusCharacterEftInit() {
  for (const Ref<Object>& effect : {m_goEarthEft, m_goBigStick, m_goYK_Atk_Eft, m_goRebornEft})
    effect->setActive(false);
  for (const Ref<Object>& ball : m_vecUltraFireBallGo) ball->setActive(false);
  for (const bool isFirst : {true, false}) SetYKLightInit(isFirst);
  SetCattleKing_Color(false);
  ShowYarnok_Act(Idle);
  ShowCattleKing_Act(Stand);
}

void YrnK_BonusEft::YKKCloudInit() {
  for (const Ref<Object>& cloud : {m_goCloud, m_goYKKCloud, m_goCloudParticle}) cloud->setActive(false);
}
