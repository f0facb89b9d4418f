#include "lobby/jackpots/must_hit_icon.h"

#include "lobby/icons/game_icon_item.h"
#include "lobby/pages/operator_time.h"

REGISTER_COMPONENT(MHBJP_GameIcon_Controller)
REGISTER_COMPONENT(GameIconMustHit)

void MHBJP_GameIcon_Controller::Init(const MHBJP_ConfigData& pool) {
  ClearData();
  m_CurrentData = pool;
  m_GoalValueText->text = text::number(pool.m_iJPFullValue);
  m_shown = int32_t(pool.m_iJPCurValue * 0.9);
  m_CurrentValueText->text = text::number(m_shown);
}

void MHBJP_GameIcon_Controller::ClearData() {
  m_CurrentTweener.kill();
  m_Lv1Fire->setActive(false);
  m_Lv2Fire->setActive(false);
}

void MHBJP_GameIcon_Controller::UpdateCurrentValue(float during, int32_t toValue) {
  m_CurrentTweener.kill();
  m_CurrentTweener = tween::value(this, 0, 1, during, [this, from = double(m_shown), toValue](float share) {
    show(int32_t(from + (toValue - from) * share));
  });
}

void MHBJP_GameIcon_Controller::show(int32_t value) {
  m_shown = value;
  m_CurrentValueText->text = text::number(value);
  m_Lv1Fire->setActive(m_CurrentData.levelOf(value) == 2);
  m_Lv2Fire->setActive(m_CurrentData.levelOf(value) == 3);
}

Ref<MHBJP_GameIcon_Controller> GameIconMustHit::widgetFor(const GameIconData& game) const {
  if (game.GetGameType() == GameType::Fishing) return m_FishingMustHit;
  return game.GetGameType() == GameType::Slot ? m_SlotMustHit : nullptr;
}

void GameIconMustHit::onUpdate() {
  constexpr float kRollSeconds = 30;
  const GameIcon& game = m_item->data();
  const Ref<MHBJP_ConfigDataReceiver> pools = MHBJP_ConfigDataReceiver::Instance();
  const int32_t theme = game ? game->GetGameID() * 10000 + 1 : 0;
  const MHBJP_ConfigData* pool = game && pools && widgetFor(*game) ? pools->GetConfigData(theme) : nullptr;
  if (!pool || operatorNow() <= pool->m_dtStart || operatorNow() >= pool->m_dtEnd) return hide();

  if (!m_showing || theme != m_CurrentThemeID || pool->m_iJPFullValue != m_goal || m_value == 0) {
    hide();
    m_showing = widgetFor(*game);
    m_showing->object().setActive(true);
    m_showing->Init(*pool);
    m_CurrentThemeID = theme;
    m_goal = pool->m_iJPFullValue;
    m_value = 0;
  }
  if (m_showing == m_SlotMustHit) m_LinkingJP->setActive(false);
  if (std::exchange(m_value, pool->m_iJPCurValue) != pool->m_iJPCurValue)
    m_showing->UpdateCurrentValue(kRollSeconds, m_value);
}

void GameIconMustHit::hide() {
  if (!m_showing) return;
  m_showing->ClearData();
  std::exchange(m_showing, nullptr)->object().setActive(false);
  if (const GameIcon& game = m_item->data()) m_LinkingJP->setActive(game->IsLinkingJPOpen());
}
