#pragma once

#include "games/slots/sorvil/reel_face_ctl.h"
#include "games/slots/sorvil/rules/ways.h"

namespace Sorvil {

class GameConfig;
class SymbolCtl;

// What a spin of Sorvil shows on the reels at rest: arrows that split cells, all wins at once, then the ways of each
// symbol. It is about the face that it was given last.
class PrizeWinCtl : public Component {
 public:
  Ref<ReelFaceCtl> m_reelFaceCtl;
  Ref<GameConfig> Config;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<SymbolCtl>> m_symbols;  // by entry
  Ref<Object> m_winLine4, m_winLine5;

  void SetFace(Face, std::vector<uint8_t> winFlags);
  void RecoverReelFace();  // at once, as it was left
  Routine PlayExpandModeA(bool beFreeGame);
  Routine PlayTotalWinLineSound(float winRate);
  Routine PlayTotalWinLine();
  Routine PlayWinLineFirst();  // the ways of four and five
  void PlayWinLineLoop();      // all ways, in turn, until Reset
  Routine PlayScattor();
  void Reset(bool beClearExpandFace);

  FIELDS(m_reelFaceCtl, Config, SndMgr, m_symbols, m_winLine4, m_winLine5)

 protected:
  void onStart() override;

 private:
  void split(int entry);
  void PlaySymbolAnime(int entry);  // of its own symbol
  void PlayWinSymbol(int entry, uint8_t winFlag);
  void SetGrayState(int entry);
  void showGroup(const WinLineData&, bool goesOn);
  void showBanner(int ofAKind);
  Routine loop(std::vector<WinLineData>);
  std::vector<int> scatters() const;

  Face m_face;
  std::vector<uint8_t> m_winFlags;
  Run m_playLineWinLoopJob;
  bool m_isMusicSmall = false;  // under a win's sound
};

}  // namespace Sorvil
