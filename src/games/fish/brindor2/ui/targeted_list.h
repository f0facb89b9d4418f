#pragma once

#include <set>

#include "games/fish/brindor2/sea/all_fish_mgr.h"
#include "games/fish/common/forts/fort_system.h"

namespace BD2 {

// The fish that the lock-on cannon can be told to look for. Its button shows while that cannon is chosen.
class BD2_TargetedListCtrl : public Component {
 public:
  struct TargetedBtn {
    Ref<Image> m_fish;
    Ref<Label> m_txtOdds;
    FIELDS(m_fish, m_txtOdds)
  };

  // What is special first, then the stage's king, then the most valuable of its types.
  static std::vector<int32_t> EntriesOf(ScriptStatusID, const std::set<int32_t>& types);
  void updTagtList(ScriptStatusID, const std::set<int32_t>& types);  // a stage begins
  void onBarrelTagtBtn() { open(!m_goAllCntr->activeSelf()); }
  void onListTagtBtn(int32_t index);

  FIELDS(m_btnIcon, m_goAllCntr, m_vecTagtBtn, m_pictures, m_FortSystem)
  METHODS(onBarrelTagtBtn, onListTagtBtn)

 protected:
  void onUpdate() override;

 private:
  void open(bool isOn);
  void show(size_t index);
  BD2_AllFishMgr& fishes() const { return dynamic_cast<BD2_AllFishMgr&>(m_FortSystem->fishes()); }

  Ref<Object> m_btnIcon, m_goAllCntr;
  std::vector<TargetedBtn> m_vecTagtBtn;
  std::vector<Ref<Picture>> m_pictures;  // by entry
  Ref<fish::BD2Plus_FortSystem> m_FortSystem;
  std::vector<int32_t> m_vecTagtID;
};

}  // namespace BD2
