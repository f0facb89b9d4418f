#pragma once

#include <deque>

#include "framework/game/core/singleton.h"

// Banners at the right edge, one after the other, in the lobby and in games: somebody has won a linking jackpot, or a
// game's must-hit pool has risen a level. The latter go first. A game whose icon can't be had is announced without.
class JPAnnounce : public pX_SingletonMono<JPAnnounce> {
 public:
  void AddLinkingJPAnnounce(int32_t gameID, int32_t jPType, std::string player, std::string win);
  void AddMHBAppearAnnounce(int32_t gameID);
  void GoToGame(int32_t gameID);

  Ref<Object> m_LinkingJP, m_LinkingEffect, m_MHBJPAppear, m_MHBAppearTextObj, m_MHBAppearEffect;
  Ref<Image> m_LinkingGameIcon, m_LinkingJPType, m_MHBAppearGameIcon;
  Ref<Label> m_LinkingPlayerName, m_LinkingWin, m_MHBAppearGameName;
  std::vector<Ref<Picture>> m_LinkingJPTypeSprites;
  Ref<Button> m_MHBAppearGoBtn;
  FIELDS(m_LinkingJP, m_LinkingEffect, m_MHBJPAppear, m_MHBAppearTextObj, m_MHBAppearEffect, m_LinkingGameIcon,
         m_LinkingJPType, m_MHBAppearGameIcon, m_LinkingPlayerName, m_LinkingWin, m_MHBAppearGameName,
         m_LinkingJPTypeSprites, m_MHBAppearGoBtn)

 protected:
  void onStart() override;

 private:
  struct LinkingJPAnnounce {
    int32_t GameID, JPType;
    std::string Player, Win;
  };
  void play();
  Routine CheckHaveAnnounce();
  Routine showWin(LinkingJPAnnounce);
  Routine showAppearance(int32_t gameID);
  Routine slide(Ref<Object> banner, Ref<Object> effect);
  void clear();

  std::deque<LinkingJPAnnounce> m_LinkingJPQueue;
  std::deque<int32_t> m_MHBJPAppearQueue;  // games
  Run m_playing;
  Tween m_moving;
};
