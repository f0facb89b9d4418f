#pragma once

#include "framework/game/core/singleton.h"

// Banners at the right edge, one after the other, in the lobby and in games: somebody has won a linking jackpot, or a
// game's must-hit pool has risen a level. The latter go first. Of those that had to wait for the player only the newest
// comes. A game whose icon can't be had is announced without.
class JPAnnounce : public pX_SingletonMono<JPAnnounce> {
 public:
  void AddLinkingJPAnnounce(int32_t gameID, int32_t jPType, std::string player, std::string win);
  void AddMHBAppearAnnounce(int32_t gameID);
  void GoToGame(int32_t gameID);
  void StopAnimation();  // a tap on the banner, which nothing below it hears

  Ref<Object> m_LinkingJP, m_LinkingEffect, m_MHBJPAppear, m_MHBAppearTextObj, m_MHBAppearEffect;
  Ref<Image> m_LinkingGameIcon, m_LinkingJPType, m_MHBAppearGameIcon;
  Ref<Label> m_LinkingPlayerName, m_LinkingWin, m_MHBAppearGameName;
  std::vector<Ref<Picture>> m_LinkingJPTypeSprites;
  Ref<Button> m_MHBAppearGoBtn;
  FIELDS(m_LinkingJP, m_LinkingEffect, m_MHBJPAppear, m_MHBAppearTextObj, m_MHBAppearEffect, m_LinkingGameIcon,
         m_LinkingJPType, m_MHBAppearGameIcon, m_LinkingPlayerName, m_LinkingWin, m_MHBAppearGameName,
         m_LinkingJPTypeSprites, m_MHBAppearGoBtn)
  METHODS(StopAnimation)

 protected:
  void onStart() override;

 private:
  struct Announce {
    int32_t GameID;
    bool isWin;
    int32_t JPType = 0;
    std::string Player{}, Win{};
  };
  void add(Announce);
  Routine CheckHaveAnnounce();
  Routine showWin(Announce);
  Routine showAppearance(int32_t gameID);
  Routine slide(Ref<Object> banner, Ref<Object> effect);
  void clear();

  std::vector<Announce> m_queue;
  Run m_playing, m_staying;
  Tween m_moving;
  float m_secsOut = 1;
};
