#pragma once

#include "lobby/jackpots/must_hit_receiver.h"

class GameIconData;
class GameIconItem;

// A must-hit pool on a game's icon: its goal, its value rolling up, and a fire that grows with its level.
class MHBJP_GameIcon_Controller : public Component {
 public:
  void Init(const MHBJP_ConfigData&);
  void ClearData();
  void UpdateCurrentValue(float during, int32_t toValue);

  Ref<Label> m_GoalValueText, m_CurrentValueText;
  Ref<Object> m_Lv1Fire, m_Lv2Fire;
  FIELDS(m_GoalValueText, m_CurrentValueText, m_Lv1Fire, m_Lv2Fire)

 private:
  void show(int32_t value);
  MHBJP_ConfigData m_CurrentData;
  int32_t m_shown = 0;
  Tween m_CurrentTweener;
};

// Beside a GameIconItem: shows the pool of the game that it is bound to, during that pool's period.
class GameIconMustHit : public Component {
 public:
  Ref<GameIconItem> m_item;
  Ref<MHBJP_GameIcon_Controller> m_FishingMustHit, m_SlotMustHit;
  Ref<Object> m_LinkingJP;  // a slot's pool takes its place
  FIELDS(m_item, m_FishingMustHit, m_SlotMustHit, m_LinkingJP)

 protected:
  void onUpdate() override;

 private:
  Ref<MHBJP_GameIcon_Controller> widgetFor(const GameIconData&) const;
  void hide();
  Ref<MHBJP_GameIcon_Controller> m_showing;
  int32_t m_CurrentThemeID = 0, m_goal = 0, m_value = 0;
};
