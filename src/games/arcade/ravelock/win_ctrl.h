#pragma once

#include "engine/engine.h"
#include "games/arcade/ravelock/rules/protocol.h"

class GameSoundMgr;
class PX_NumberAnimation;

namespace ravelock {

// A winner on its board, with its name and, for a shark, its odds.
class WinBoard : public Component {
 public:
  Ref<Image> MainWinBoard, MainWinFish, MainWinName;
  Ref<Label> MainWinOdds;
  std::vector<Ref<Picture>> m_Board, m_Figure, m_Name;  // fish, shell, shark; by bet id without the groups

  struct Places {
    Vec3 figure, name, odds;
  };
  void show(uint32_t betId, uint32_t odds);  // odds 0: none
  void arrange(const Places&);
  const Places& usual() const { return m_usual; }
  FIELDS(MainWinBoard, MainWinFish, MainWinName, MainWinOdds, sized(m_Board, 3), sized(m_Figure, 11), sized(m_Name, 11))

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  Places m_usual;
};

// The result of a round, and the player's own win.
class WinCtrl : public Component {
 public:
  Ref<GameSoundMgr> sounds;
  Ref<WinBoard> MainWinObj, BonusWinObj, ChildWinObj;
  Ref<Panel> m_YouWin;
  Ref<Image> YouWinSprite;
  std::vector<Ref<Picture>> m_Banner;  // you win, big win, crazy win
  Ref<PX_NumberAnimation> YouWinNumLabel;

  void ShowResult(const GameDrawing&);
  void ShowYouWin(int32_t winMoney) { start(ieShowYouWin(winMoney)); }
  void FadeOutYouWin() { tween::fade(m_YouWin, 0, 0.5f); }
  void CloseResult();
  void CloseYouWin() { m_YouWin->object().setActive(false); }
  FIELDS(sounds, MainWinObj, BonusWinObj, ChildWinObj, m_YouWin, YouWinSprite, sized(m_Banner, 3), YouWinNumLabel)

 private:
  Routine ieShowYouWin(int32_t winMoney);
};

}  // namespace ravelock
