#pragma once

#include "games/slots/bexalt/rules/records.h"
#include "games/slots/bexalt/transform_effect_control.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/round/slot_round.h"

class Bexalt_BounsManager;
class Bexalt_LineShow;
class Bexalt_ScatterWheelsControl;
class Bexalt_WheelsControl;

// Bexalt's main game: seven wheels, nine lines through the one in the middle. A sun there calls three more wheels,
// which may lead to free games or into the sun temple.
class Bexalt_GameManager : public SlotRound {
 public:
  Ref<Bexalt_LineShow> Lines;
  Ref<Bexalt_WheelsControl> wheelsControl;
  Ref<Bexalt_ScatterWheelsControl> scatterWheelsControl;
  Ref<Bexalt_BounsManager> bounsManager;
  Ref<Bexalt_TransformEffectControl> transformEffectControl;
  Ref<FreeLook> Look;
  Ref<Label> m_NumberOfFreeGame;  // that are left

  Bexalt_GameManager();
  pX16_SunTemple temple;  // the last answer from there
  void clearShow() override;

  FIELDS_ON(SlotRound, Lines, wheelsControl, scatterWheelsControl, bounsManager, transformEffectControl, Look,
            m_NumberOfFreeGame)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override { return GameLink::errorText(code); }
  void requestSpin() override;
  void requestSettle() override;
  int32_t firstTotal() const override;
  void setUp() override;
  Routine resume() override;
  void onSpin() override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void takeJoin(const pX16_ThemeSetting&, const pX16_GameSetting&, const pX16_RecoverData&);
  void takeSpin(const pX16_MainGameSpin&);
  void takeFreeSpin(const pX16_FreeGame&);
  slot::Face faceOf(const std::vector<int32_t>& symbols) const;
  void takeLines(const std::vector<pX16_WinLine>&, int32_t holdSymbol);

  Routine showLines(int32_t shownWin);
  Routine sunGame();
  Routine celebrate();
  Routine freeSpin();
  Routine goThrough(Bexalt_TransformEffectControl::To, Callback<void()> change);
  Routine sunTemple(bool isRecovered);
  Routine backToMain(int32_t total);
  Routine repeatSound(size_t tier);
  Routine showWin(int tier, int32_t win);
  void spinWheels();
  void request(CommandType type) { ask(type, type); }

  std::vector<pX16_WinLine> m_winLines;  // of the last spin
  int32_t m_iHoldSymbol = -1;            // that fills its board
  slot::Face m_called;                   // the symbols that a sun calls
  pX16_RecoverData m_recoverData;
  int32_t m_iFreeGamesLeft = 0, m_iShownWin = 0, m_iCountOfSpiningSound = 0;
  Run m_tierSound;
};
