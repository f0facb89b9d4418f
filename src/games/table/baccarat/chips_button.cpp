#include "games/table/baccarat/chips_button.h"

#include "framework/game/round/bet_limits.h"

REGISTER_COMPONENT(Baccarat_ChipsButton)

using baccarat::Audio;

void Baccarat_ChipsButton::InitChipButton(const std::vector<int32_t>& levels) {
  m_kinds.clear();
  for (size_t i = 0; i < m_vecChipsListBtn.size(); ++i) {
    m_vecChipsListBtn[i]->object().setActive(i < levels.size());
    if (i >= levels.size()) continue;
    m_kinds.push_back({levels[i], m_vecChipsLvPic[i]});
    m_vecChipsListBtn[i]->object().get<Image>()->picture = m_vecChipsLvPic[i];
    m_vecChipsListTxt[i]->text = betting::shortAmount(levels[i]);
  }
  SetChipsBtnInteractable(false);
}

void Baccarat_ChipsButton::ChipsLv_Method(int focus) {
  if (m_kinds.empty()) return;
  const size_t chosen = std::min(size_t(focus), m_kinds.size() - 1);
  m_iNowChipsNum = m_kinds[chosen].value;
  for (size_t i = 0; i < m_kinds.size(); ++i) {
    const float scale = i == chosen ? 1.1f : 0.94f;
    m_vecChipsListBtn[i]->object().setScale({scale, scale, 1});
  }
  glow->setPos(m_vecChipsListBtn[chosen]->object().pos());
  audio->play(Audio::ClipSoundIndex(Audio::Chips1 + chosen));
}

void Baccarat_ChipsButton::SetChipsBtnInteractable(bool bEnable) {
  for (const auto& button : m_vecChipsListBtn) button->interactable = bEnable;
}
