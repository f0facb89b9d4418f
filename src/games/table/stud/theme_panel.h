#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/fading.h"
#include "framework/kit/ui/custom_btn.h"
#include "games/table/stud/game_app.h"

namespace stud {

enum THEME_MSG_ID : int32_t {
  THEME_MSG_ID_NONE,
  THEME_MSG_ID_SEL_JOIN_ROOM,
  THEME_MSG_ID_WAITING,
  THEME_MSG_ID_SORRY_CREDIT_NOT_ENOUGH,
  THEME_MSG_ID_SORRY_CREDIT_OVER_LIMIT,
  THEME_MSG_ID_ALREADY_IN_ROOM
};

// One level of stakes.
class ThemeItemCtl : public Component {
 public:
  Ref<kit::CustomBtn> m_btn;
  Ref<Label> m_buyIn;
  void show(const LobbyInfo&, int32_t ratio, int64_t money);
  FIELDS(m_btn, m_buyIn)
};

// The levels of stakes, of which the player chooses one; the others are grey.
class ThemePanelCtl : public Component {
 public:
  THEME_MSG_ID themeMsgId = THEME_MSG_ID_NONE;
  bool beInputSelectedTheme = false;  // it stays chosen from hand to hand
  bool isAffordable(const LobbyInfo&) const;
  bool IsMoneyNotEnoughForAllTheme() const;

  Tween Fadein() { return m_container->fade(true); }
  Tween Fadeout() { return m_container->fade(false); }
  void Hide() { m_container->show(false); }
  bool beShow() const { return m_container->shown(); }
  FIELDS(app, sounds, m_themes, m_container, m_msgs)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void layOut();

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  std::vector<Ref<ThemeItemCtl>> m_themes;
  Ref<Fading> m_container;
  std::vector<Ref<Object>> m_msgs;  // by THEME_MSG_ID, from 1
};

// The hand's number, the range of the table, and the most that anybody can lose in this hand.
class TableLimitCtl : public Component {
 public:
  bool beShowSrNum = false;
  void showMaxZezuraruTip(bool be) { be ? void(m_maxZezuraruTip->fade(true)) : m_maxZezuraruTip->show(false); }
  FIELDS(app, m_sr, m_text, m_maxZezuraruTip, m_value)

 protected:
  void onUpdate() override;

 private:
  Ref<GameApp> app;
  Ref<Label> m_sr, m_text, m_value;
  Ref<Fading> m_maxZezuraruTip;
};

// What depends on whether the pack has eights.
class CheckShowByRule8 : public Component {
 public:
  FIELDS(app, show8, notShow8)

 protected:
  void onUpdate() override;

 private:
  Ref<GameApp> app;
  std::vector<Ref<Object>> show8, notShow8;
};

}  // namespace stud
