#pragma once

#include "games/slots/common/reels/line_win_show.h"
#include "games/slots/elvarra/wild_ctrl.h"

// Elvarra's wins, what lands while the reels stop, and the foxes of special wilds with the violet look of the respins
// that they bring.
class Elvarra_ShowResult : public Slot_LineWinShow {
 public:
  std::vector<Ref<Elvarra_WildCtrl>> m_vecWildCtrl;  // by reel
  std::vector<Ref<Object>> m_vecSWildParticle;       // by reel, for the landing of a special wild
  std::vector<Ref<Widget>> m_vecReSpinLook;          // frame and ground, faded in for respins
  Ref<Object> m_goRespinTitle;
  Ref<Object> m_patNorPatel, m_patMegaWinPatel, m_patReSpinStart;

  void SetLines(std::vector<Slot_LineInfo> lines) { m_lines = std::move(lines); }
  void ReelStopSymEft(int reel);
  Wait landed() const;  // what has landed has ended its motion

  void ShowAll(const slot::Face&);
  void canShowLoopAni(slot::Face);  // if several lines win: one after the other, again and again

  Routine ShowSpecialWildChange(slot::Face, std::vector<int32_t> grows);
  void showBigWilds(const slot::Face&);  // of a face that the player comes back to
  void SpecialWildScroll();
  void stopWilds();
  std::vector<int32_t> freeReels() const;  // without a fox

  void reSpinLook(bool);
  bool isReSpinLook() const { return m_bIsRespin; }
  void showPetals(bool storm);
  Routine RespinTitle();
  void reset();  // no fox, and the usual look

  FIELDS_ON(Slot_ResultShowMgr, m_vecWildCtrl, m_vecSWildParticle, m_vecReSpinLook, m_goRespinTitle, m_patNorPatel,
            m_patMegaWinPatel, m_patReSpinStart)

 protected:
  void onStart() override;
  void showWin(int entry, uint8_t symbol, const Slot_LineInfo&, bool isShowAll) override;

 private:
  void growAway(int entry);
  void flare(int entry);
  Routine loopLines(slot::Face);
  void coverReel(int reel);
  Color frameColor() const { return m_bIsRespin ? Color{0.8f, 0.5f, 1, 1} : Color{1, 0.85f, 0.4f, 1}; }

  std::vector<Slot_LineInfo> m_lines;
  double m_landedAt = 0;
  int m_iNowShowScatter = 0;
  bool m_bIsRespin = false;
};
