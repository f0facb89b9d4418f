#include "games/slots/zindle2/reel_ctrl.h"

#include <cmath>

REGISTER_COMPONENT(ZDL2_ReelCtrl)

void ZDL2_ReelCtrl::Spin() {
  if (isMoving()) return;
  m_Status = SPINNING;
  m_imgSymbol->Hide();
  m_aniSpin->setEnabled(true);
}

void ZDL2_ReelCtrl::onUpdate() {
  if (m_Status == SPINNING)
    m_aniSpin->window.y = std::fmod(m_aniSpin->window.y + m_fSpinSpeed * float(Clock::dt()), 1.0f);
}

void ZDL2_ReelCtrl::Stop(Callback<void()> CB, Callback<void()>, const Column& column) {
  constexpr float DEF_SYMBOL_STOP_STARTY = 146, kDropTime = 0.2f;
  if (m_Status != SPINNING) return;
  m_Status = STOPPING;
  m_CB = std::move(CB);
  show(column.at(0));
  m_imgSymbol->object().setPos({0, DEF_SYMBOL_STOP_STARTY});
  tween::move(m_imgSymbol->object(), {}, kDropTime).ease(Ease::OutBack).onDone({this, &ZDL2_ReelCtrl::rest});
}

void ZDL2_ReelCtrl::SetEndFace(uint8_t symbol) {
  m_bPreview = false;
  show(symbol);
  rest();
}

void ZDL2_ReelCtrl::show(uint8_t symbol) {
  m_symbol = symbol;
  m_aniSpin->setEnabled(false);
  m_imgSymbol->SetDark_img(false);
  _UpdateShow();
}

void ZDL2_ReelCtrl::rest() {
  tween::killOn(m_imgSymbol->object());
  m_imgSymbol->object().setPos({});
  m_aniPreview->setActive(std::exchange(m_bPreview, false));
  m_Status = END;
  if (const Callback<void()> told = std::exchange(m_CB, {})) told();
}

void ZDL2_ReelCtrl::ShowBright(Ref<Picture> picture, float showTime) {
  if (m_Status != END) return;
  tween::killOn(m_imgBright);
  m_imgBright->picture = picture;
  m_imgBright->color.a = 1;
  m_imgBright->setEnabled(true);
  tween::fade(m_imgBright, 0, showTime).ease(Ease::InCubic).onDone({this, [this] { m_imgBright->setEnabled(false); }});
}

void ZDL2_ReelCtrl::Clear() {
  m_CB = {};
  SetEndFace(m_symbol);
  tween::killOn(m_imgBright);
  m_imgBright->setEnabled(false);
}
