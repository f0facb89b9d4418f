#include "framework/game/bars/slot_bar.h"

#include "framework/game/bars/react.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(PX_SlotBar)
REGISTER_COMPONENT(PX_SlotBarSpinNumBtn)

void PX_SlotBar::onCreate() {
  s_instance = this;
  ForceStart();
}

void PX_SlotBar::ForceStart() {
  if (std::exchange(m_bStart, true)) return;
  const Object& bar = object();
  static constexpr std::pair<Btn, const char*> paths[] = {
      {Negative, "Play/Negative"}, {Positive, "Play/Positive"}, {Spin, "SpinBtn"}, {Start, "StartBtn"},
      {Skip, "SkipBtn"},           {AutoSpin, "AutoSpinBtn"},   {Take, "TakeBtn"}};
  for (const auto& [which, path] : paths) {
    const Ref<Object> found = bar.find(path);
    if (!found && which == Skip) continue;
    m_buttons[which].button = found->get<Button>();
    if (which != Spin) m_buttons[which].listen(*this, m_buttons[which].button);
  }
  m_minusHold.listen(*this, m_buttons[Negative].button);
  m_plusHold.listen(*this, m_buttons[Positive].button);
  m_spinPress.listen(*this, m_buttons[Spin]);

  m_PlayLabel = bar.find("Play/Label")->get<Label>();
  m_TotalPlayLabel = bar.find("TotalPlay/Label")->get<Label>();
  m_WinMoneyAnimation = bar.find("Win/Label")->get<PX_NumberAnimation>();
  m_AutoSpinLabel = bar.find("AutoSpinBtn/Label")->get<Label>();
  m_AutoSpinPanel = bar.find("AutoSpinPanel");
  m_TakeLight = bar.find("TakeBtn/Light");
  if (const Ref<Object> hint = bar.find("AutoHint")) m_AutoHint = hint->get<Panel>();
  m_TurboBtn = bar.find("TurboPanel");
  if (m_TurboBtn) {
    m_TurboMode = m_TurboBtn->find("TurboBtn/TurboOn");
    m_uibtnTurbo = m_TurboBtn->find("TurboBtn")->get<Button>();
    m_turboChoice = bar.find("TurboChoice"), m_turboRest = bar.find("TurboRest");
    m_TurboMode->setActive(false);
  }

  m_WinMoneyAnimation->SetTargetNumberNow(0);
  showBet(1);
  SetPositiveNegativeBtnsDisable(true);
  SetSpinBtnDisable(true);
  SetSpinBtnActive(true);
  for (const Btn hidden : {Start, AutoSpin, Take}) show(hidden, false);
  showChoice(false);
  _CheckMoneyEnoughBet();
}

void PX_SlotBar::SetBtnState(Status state, bool isAutoSpin) {
  SpinBar::SetBtnState(state, isAutoSpin);
  SetTakeLightActive(state == WAIT_TO_TAKE);
}

void PX_SlotBar::showBet(int32_t level) {
  m_PlayLabel->text = text::number(inCents(level));
  m_TotalPlayLabel->text = text::number(inCents(int64_t(level) * m_iLines));
}

void PX_SlotBar::showChoice(bool isShown) {
  SpinBar::showChoice(isShown);
  if (!m_TurboBtn) return;
  m_TurboBtn->setActive(isShown || m_isFast);
  const Object& place = isShown ? *m_turboChoice : *m_turboRest;
  m_TurboBtn->setAnchored(place.anchored());
  m_TurboBtn->setScale(place.scale());
  if (isShown) react(m_uibtnTurbo, true);
  if (isShown || m_isFast) fadeTurbo(1, isShown ? 1 : 0.5f);
}

void PX_SlotBar::fadeTurbo(float from, float to) {
  const Ref<Panel> panel = m_TurboBtn->get<Panel>();
  tween::killOn(panel);
  panel->alpha = from;
  if (from != to) tween::fade(panel, to, 1).ease(Ease::Linear);
}

void PX_SlotBar::OnTurboBtnClicked() {
  log::write(log::Info, "OnTurboBtnClicked");
  m_isFast = !m_isFast;
  m_TurboMode->setActive(m_isFast);
  if (!m_isFast && !m_bAutoSpinPanelOpened) {
    react(m_uibtnTurbo, false);
    fadeTurbo(0.5f, 0);
  }
  if (m_TurboBtnClickedCB) m_TurboBtnClickedCB();
}
