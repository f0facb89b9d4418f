#include "games/arcade/wobblin/panel/bet_btn_panel.h"

REGISTER_COMPONENT(wobblin::BetBtnPanel)

namespace wobblin {
namespace {

constexpr float kFadeTime = 0.35f, kConfirmTime = 0.15f, kConfirmScale = 0.95f, kAlphaModeAlpha = 0.8f;

}  // namespace

void BetBtnPanel::onStart() {
  if (m_btns.size() != kBets) throw Error("The bet panel has 15 fields");
  m_panelUpPos = m_panel->object().pos();
  for (int bet = 0; bet < kBets; ++bet) m_btns[size_t(bet)]->SetOnClick({this, [this, bet] { pressed(bet); }});
  TrigerEnd();
  hide();
}

void BetBtnPanel::place(Vec3 pos, float alpha, float scale) {
  tween::killOn(m_panel);
  tween::killOn(&m_panel->object());
  m_panel->alpha = alpha;
  m_panel->object().setPos(pos);
  m_panel->object().setScale({scale, scale, 1});
}

void BetBtnPanel::Reset() {
  setEnable(false);
  flash({});
}

void BetBtnPanel::setEnable(bool be) {
  for (const auto& btn : m_btns) btn->SetEnable(be);
}

void BetBtnPanel::showOdds(const Numbers& odds) {
  for (size_t bet = 0; bet < m_btns.size(); ++bet) m_btns[bet]->showOdds(odds[bet]);
}

void BetBtnPanel::showBet(int bet, int64_t money) { m_btns.at(size_t(bet))->showBet(money); }

void BetBtnPanel::flash(const std::set<int>& bets) {
  for (int bet = 0; bet < kBets; ++bet) m_btns[size_t(bet)]->flash(bets.contains(bet));
}

Routine BetBtnPanel::FadeIn() {
  place(m_panelDownPos, 0, 1);
  m_panel->object().setActive(true);
  tween::fade(m_panel, 1, kFadeTime);
  co_await tween::move(&m_panel->object(), m_panelUpPos, kFadeTime).ease(Ease::OutBack);
}

Routine BetBtnPanel::FadeOut() {
  tween::fade(m_panel, 0, kFadeTime);
  co_await tween::move(&m_panel->object(), m_panelDownPos, kFadeTime).ease(Ease::InBack);
  hide();
}

void BetBtnPanel::Confirm() { tween::scale(&m_panel->object(), {kConfirmScale, kConfirmScale, 1}, kConfirmTime); }

void BetBtnPanel::hide() { m_panel->object().setActive(false); }

// --- while the light runs

void BetBtnPanel::TrigerShow() { pull(false); }

void BetBtnPanel::TrigerEnd() {
  m_upBtn->setActive(false);
  m_downBtn->setActive(false);
}

void BetBtnPanel::pull(bool beUp) {
  place(m_panelUpPos, kAlphaModeAlpha, 1);
  m_panel->object().setActive(beUp);
  m_upBtn->setActive(!beUp);
  m_downBtn->setActive(beUp);
  pulled(beUp);
}

}  // namespace wobblin
