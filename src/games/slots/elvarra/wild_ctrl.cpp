#include "games/slots/elvarra/wild_ctrl.h"

#include "games/slots/common/rules/face.h"

REGISTER_COMPONENT(Elvarra_WildCtrl)

Routine Elvarra_WildCtrl::ShowWildChange(int row) {
  constexpr float kRiseTime = 0.8f;
  placeAt(-float(row) * m_fCellHigh);
  m_uiaWildAni->play(0, "Rise", false);
  m_uiaWildEftAni->setActive(true);
  tween::move(m_rtmWildGroup, {}, kRiseTime).ease(Ease::Linear);
  co_await seconds(kRiseTime);
  m_uiaWildFrameAni->setActive(true);
  co_await seconds(0.6);
  m_uiaWildEftAni->setActive(false);
  m_uiaWildAni->play(0, "Dance", true);
}

void Elvarra_WildCtrl::ShowBigWildPic() {
  placeAt(0);
  StopLoop();
}

void Elvarra_WildCtrl::StopLoop() {
  if (isShown()) m_uiaWildAni->play(0, "Rest", true);
}

void Elvarra_WildCtrl::SpecialWildScroll() {
  constexpr float kAwayTime = 0.3f;
  if (!isShown()) return;
  tween::killOn(m_rtmWildGroup);
  tween::move(m_rtmWildGroup, {0, -float(slot::kRows + 1) * m_fCellHigh, 0}, kAwayTime)
      .ease(Ease::Linear)
      .onDone({this, &Elvarra_WildCtrl::Init});
}

void Elvarra_WildCtrl::Init() {
  tween::killOn(m_rtmWildGroup);
  for (const Ref<Object>& part : {m_rtmWildGroup, m_uiaWildEftAni, m_uiaWildFrameAni}) part->setActive(false);
}

void Elvarra_WildCtrl::placeAt(float y) {
  Init();
  m_rtmWildGroup->setPos({0, y, 0});
  m_rtmWildGroup->setActive(true);
}
