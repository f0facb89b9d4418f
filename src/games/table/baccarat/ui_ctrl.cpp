#include "games/table/baccarat/ui_ctrl.h"

REGISTER_COMPONENT(Baccarat_UI_Ctrl)
REGISTER_COMPONENT(Baccarat_WaitDisplay)

void Baccarat_UI_Ctrl::BetBG_EulerAnglesChange(bool bFall, float fDuration) {
  m_bBetBGIsShow = !bFall;
  tween::killOn(m_rtBetBG);
  tween::turn(m_rtBetBG, {bFall ? m_iBetBgFall : 0, 0, 0}, fDuration).ease(Ease::Linear);
}

void Baccarat_UI_Ctrl::BetBGColorChnage(bool bBright) {
  const float grey = bBright ? 1 : 0.5f;
  for (const auto& image : m_BetBGImg) image->color = {grey, grey, grey, 1};
}

void Baccarat_UI_Ctrl::BetBG_DarkBackControl() {
  tween::killOn(m_rtModelDarkBG);
  tween::fade(m_rtModelDarkBG, m_bBetBGIsShow ? 174 / 255.f : 0, 1);
}

void Baccarat_UI_Ctrl::ShowChipsAndButton(bool bShow) {
  for (const auto& part : m_rtButtonAndChipsAry) {
    tween::killOn(part);
    tween::scale(part, bShow ? Vec3{1, 1, 1} : Vec3{}, 0.3f).ease(Ease::Linear);
  }
}

// --- the wait for a round

namespace {
constexpr Color kYellow{231 / 255.f, 224 / 255.f, 41 / 255.f, 1}, kOrange{251 / 255.f, 115 / 255.f, 25 / 255.f, 1};
constexpr Color kRed{1, 29 / 255.f, 29 / 255.f, 1}, kGone{kRed.r, kRed.g, kRed.b, 0};
}  // namespace

void Baccarat_WaitDisplay::ShowWaitNextUI() {
  stopAll();
  tween::killOn(sign), tween::killOn(m_rtWaitAllObj);
  sign->setAngles({});
  m_rtWaitAllObj->alpha = 1;
  m_rtWaitAllObj->object().setActive(true);
  for (const auto& segment : m_CountDownCircle) tween::killOn(segment), segment->color = kYellow;
  start(WaitNextCountDownChk());
}

Routine Baccarat_WaitDisplay::WaitNextCountDownChk() {
  constexpr int kStep = 2;
  int waited = 0;
  for (const Color& color : {kOrange, kRed, kGone})
    for (const auto& segment : m_CountDownCircle) {
      if (waited > m_WaitTime) co_return;
      segment->color = color;
      co_await seconds(kStep);
      waited += kStep;
    }
}

Routine Baccarat_WaitDisplay::close() {
  if (!m_rtWaitAllObj->object().activeSelf()) co_return;
  stopAll();
  for (size_t i = 0; i < m_CountDownCircle.size(); ++i) {
    Image& segment = *m_CountDownCircle[i];
    segment.color = {kRed.r, kRed.g, kRed.b, segment.color.a};
    tween::fade(segment, 0, 0.4f).delay(float(i) * 0.9f / float(m_CountDownCircle.size()));
  }
  tween::fade(m_rtWaitAllObj, 0, m_fSignTime).ease(Ease::InQuart);
  co_await tween::turn(sign, {0, 720, 0}, m_fSignTime).ease(Ease::InQuad);
  m_rtWaitAllObj->object().setActive(false);
}
