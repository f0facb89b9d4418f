#pragma once

#include "games/slots/harrowind/bonus_stage.h"

namespace Harrowind {

class LionOddsTable;
class LionSpinReel;
class LittleLion;

// The board walk. A reel says how far the lion goes on a way of 24 squares; he collects what he finds, until he is at
// its end.
class BonusLionStage : public BonusStage {
 public:
  std::vector<Ref<Image>> m_lionMapItems;  // what lies on each square; its object's Animator has "Mark" and "Prize"
  Ref<Picture> m_question, m_supriseMark;
  Ref<LionOddsTable> m_oddsTable;
  Ref<LionSpinReel> m_spinReel;
  Ref<LittleLion> m_lion;
  Ref<Animator> m_targetArrow;  // "Small" and "Large"
  Ref<Animator> m_sweet;        // at the end of the way: "Rest" and "Boost"

  void takeStartInfo(const CMD_BonusLionStartInfoAck&);
  void takeSpin(const CMD_BonusLionSpinAck&);
  FIELDS_ON(BonusStage, m_lionMapItems, m_question, m_supriseMark, m_oddsTable, m_spinReel, m_lion, m_targetArrow,
            m_sweet)

 protected:
  void begin(bool isRecovered) override;
  Routine prepare() override;
  Routine game(bool isRecovered) override;
  int32_t totalWin() const override { return m_cmdSpinAck.m_totalWin; }
  const char* winMusic() const override;

 private:
  Routine turn();
  Routine walk();
  Routine playPrize();
  Routine playAllPrizes();
  void showMarks();
  void unmark(size_t square);
  void showItem(size_t square, Ref<Picture>, std::string_view motion);
  int32_t winOf(int32_t item) const;

  std::vector<uint32_t> m_itemPositions;
  CMD_BonusLionSpinAck m_cmdSpinAck;
  int32_t m_curOddsMultiple = 1;
};

}  // namespace Harrowind
