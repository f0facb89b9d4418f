#pragma once

#include "games/slots/harrowind/bonus_stage.h"

namespace Harrowind {

class KitchenDisk;
class KitchenOdds;
class KitchenOven;

// The happy oven. The player chooses one covered dish after the other, and the oven makes something of each, until it
// burns the chicken. Five open dishes make way for five new ones.
class BonusKitchenStage : public BonusStage {
 public:
  std::vector<Ref<KitchenDisk>> m_bonus3Disk;
  Ref<KitchenOdds> m_bonus3OddsTable;
  Ref<KitchenOven> m_bonus3Oven;
  Ref<Animator> m_diskPanel;  // "Away" and "Back"

  void takeSpin(const CMD_BonusKitchenSpinAck&);
  FIELDS_ON(BonusStage, m_bonus3Disk, m_bonus3OddsTable, m_bonus3Oven, m_diskPanel)

 protected:
  void begin(bool isRecovered) override;
  Routine game(bool isRecovered) override;
  int32_t totalWin() const override { return m_cmdSpinAck.m_totalWin; }
  const char* winMusic() const override { return "SD_36Win"; }

 private:
  Routine turn();
  Routine choose();
  Routine changeDishes();
  void cover(const std::vector<int32_t>& items);

  CMD_BonusKitchenSpinAck m_cmdSpinAck;
  std::vector<int32_t> m_selectList;  // the dishes that are still covered
  int32_t m_selected = -1;
};

}  // namespace Harrowind
