#pragma once

#include <optional>

#include "framework/game/sound/own_volume.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/harrowind/rules/utility.h"

namespace Harrowind {

class BonusKitchenStage;
class BonusLionStage;
class BonusStage;
class BonusXmasStage;
class FeverGameStage;
class LinePatternModel;
class SlotMgt;
class YouWin;

// Harrowind's main game: nine lines that pay from both sides, one cell after another coming to rest. Its order is its
// own: lines, symbols, the win show together with the settling, and then the fever or a bonus game, which ends in the
// main game again.
class MainGameStage : public SlotRound {
 public:
  Ref<SlotMgt> m_slotMgt;
  Ref<LinePatternModel> m_linePatternCtl;
  Ref<YouWin> m_youWin;
  Ref<Object> m_panelLayers;  // what the bonus games hide
  Ref<FeverGameStage> m_stageFeverGame;
  Ref<BonusXmasStage> m_stageBonusXmas;
  Ref<BonusLionStage> m_stageLion;
  Ref<BonusKitchenStage> m_stageKitchen;

  MainGameStage();
  void clearShow() override;

  // For the special rounds, which play on this one's reels, bars and link.
  const CMD_RecoverData& recovery() const { return m_cmdJoinLobbyComplete.m_recoverData; }
  const CMD_GameSetting& odds() const { return m_cmdJoinLobbyComplete.m_gameSetting; }
  const CMD_MainSpinAck& spinAck() const { return m_cmdMainSpinAck; }
  bool playsBonusItself() const { return m_beBonusAutoPlay; }
  static std::vector<CMD_LineInfo> linesOf(std::vector<CMD_LineInfo> wins);  // throws at one that there is not
  slot::Face checkedFace(const slot::Face& face) const { return checked(face); }
  void settle(Protocol::Command command) { Link->send(command); }  // its answer says nothing, and nobody waits for it
  void addWin(int32_t);                                            // to both bars, where it rolls up
  bool isLarge(int32_t win) const;
  Routine showLargeWin(int32_t win, std::vector<CMD_LineInfo>, slot::Face);  // with the symbol that has won most
  void showWinNow(int32_t total) { Bars->bottom().SetWinMoneyNow(total); }
  void ShowMainLayer(bool);

  FIELDS_ON(SlotRound, m_slotMgt, m_linePatternCtl, m_youWin, m_panelLayers, m_stageFeverGame, m_stageBonusXmas,
            m_stageLion, m_stageKitchen)

 protected:
  void onCreate() override { m_volume.emplace(0.85f); }
  void onUpdate() override { m_volume->keep(); }
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void onSpin() override;
  Routine beforeStop() override;
  Routine conclude() override;
  void playWinSound() override;
  void _initShow(bool isFree) override;

 private:
  void checkJoin(const CMD_JoinLobbyComplete&) const;
  void takeJoin(const CMD_JoinLobbyComplete&);
  void takeSpin(const CMD_MainSpinAck&);
  void cheat(int32_t key);
  Routine special(int32_t prizeType, bool isRecovered);
  BonusStage* bonusOf(int32_t prizeType) const;

  CMD_JoinLobbyComplete m_cmdJoinLobbyComplete;
  CMD_MainSpinAck m_cmdMainSpinAck;
  std::optional<OwnVolume> m_volume;
  bool m_beBonusAutoPlay = false;
};

}  // namespace Harrowind
