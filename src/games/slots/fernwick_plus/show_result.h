#pragma once

#include "games/slots/common/trucks/show_result.h"

// Fernwick Plus: lines light their lamp on the side from which they pay, and wilds that win tell what they multiply by.
class FRWP_ShowResult : public Truck_ShowResult {
 public:
  Ref<PayLines> m_LinesBack;                    // from the right
  std::vector<Ref<Object>> m_vecWildWord;       // over each cell, with an image
  std::vector<Ref<Picture>> m_vecMultipleWord;  // of 2, 3 and 4

  // Of the last spin. At once: the words don't wait for the wilds to begin.
  void setMultiples(std::vector<uint8_t> byReel, bool atOnce);
  void showRecovered();  // on the wilds of the face at the join

  FIELDS_ON(Truck_ShowResult, m_LinesBack, m_vecWildWord, m_vecMultipleWord)

 protected:
  std::vector<int32_t> loopSteps() const override;
  void lightLine(int32_t entry) override;
  void closeLines(bool isDark) override;
  void showCell(int cell) override;
  void clearCell(int cell) override;

 private:
  Ref<Picture> wordAt(int cell) const;  // none: the cell has no wild that multiplies
  Routine bringWord(int cell);
  void showWord(int cell);

  std::vector<uint8_t> m_vecMultiple;
  bool m_isAtOnce = false;
};
