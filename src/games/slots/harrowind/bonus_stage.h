#pragma once

#include "engine/motion/animator.h"
#include "games/slots/harrowind/main_game_stage.h"

namespace Harrowind {

// The title of a bonus game, which rises into place, and the curtain behind which the bonus game takes the screen.
class BonusEntry : public Component {
 public:
  Ref<Animator> m_src, m_transEntry;    // "Show"; "In" and "Out"
  std::vector<Ref<Object>> m_bonusObj;  // a title for each game

  Routine Play(const Object& title);
  void Hide() { m_src->object().setActive(false); }
  void Clear();  // the curtain goes, too
  Routine cover();
  Routine uncover();
  FIELDS(m_src, m_transEntry, m_bonusObj)
};

// What Harrowind's three bonus games share: the way in, the win show with Take, and the way back.
class BonusStage : public Component {
 public:
  Ref<MainGameStage> Main;
  Ref<Object> m_src;    // all of it
  Ref<Object> m_title;  // of BonusEntry
  Ref<BonusEntry> m_bonusEntry;

  Routine play(bool isRecovered);
  void hide();
  FIELDS(Main, m_src, m_title, m_bonusEntry)

 protected:
  virtual void begin(bool isRecovered) = 0;    // all as it stands at first; nobody sees it yet
  virtual Routine prepare() { co_return; }     // what the server must say before it is shown
  virtual void shown() {}                      // on the screen; the curtain has still to rise
  virtual Routine game(bool isRecovered) = 0;  // until nothing more can be won
  virtual int32_t totalWin() const = 0;        // since the main spin
  virtual const char* winMusic() const = 0;

  static void checkWin(int32_t itemWin, int32_t totalWin);  // throws below 0
  Routine startClicked();
  Routine nextStart();  // the same, or a moment later where the testers let bonus games play themselves
  GameSoundMgr& sounds() const { return *Main->SndMgr; }
};

Routine played(Ref<Animator>, std::string state);  // shows it, and ends with that state

}  // namespace Harrowind
