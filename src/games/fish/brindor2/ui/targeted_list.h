#pragma once

#include <set>

#include "games/fish/brindor2/sea/all_fish_mgr.h"
#include "games/fish/common/forts/fort_system.h"
#include "games/fish/common/stage/camera_manager.h"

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
  static std::vector<int32_t> entriesOf(ScriptStatusID, const std::set<int32_t>& types);
  // What a new stage lacks gives way: a king to its own, and else to the next best that it has.
  static int32_t successorOf(int32_t entry, ScriptStatusID now, const std::set<int32_t>& types);
  void choose(int32_t entry);
  void updTagtList(ScriptStatusID, const std::set<int32_t>& types);  // a stage begins
  void onBarrelTagtBtn() { m_goAllCntr->setActive(!m_goAllCntr->activeSelf()); }
  void onListTagtBtn(int32_t index);
  void close() { m_goAllCntr->setActive(false); }
  void showTarget(int32_t seat, int32_t entry) { m_others.at(size_t(seat)) = entry; }  // another player's

  FIELDS(m_btnIcon, m_sptIcon, m_goAllCntr, m_vecTagtBtn, m_pictures, m_signs, m_FortSystem, m_Camera)
  METHODS(onBarrelTagtBtn, onListTagtBtn)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void onHitTagtFish(int32_t sid);
  void show(size_t index);
  void showOthers();
  int32_t draw(Image&, int32_t entry, float room) const;  // pale while there is none; gives the type that it shows
  fish::BD2Plus_InputManager& input() const { return m_FortSystem->GetLocalFort().input(); }
  bool isChosen() const { return m_FortSystem->GetLocalFort().ActiveCannon() == TARGETED; }
  BD2_AllFishMgr& fishes() const { return dynamic_cast<BD2_AllFishMgr&>(m_FortSystem->fishes()); }

  Ref<Object> m_btnIcon, m_goAllCntr;
  Ref<Image> m_sptIcon;  // of what is looked for
  std::vector<TargetedBtn> m_vecTagtBtn;
  std::vector<Ref<Picture>> m_pictures;  // by entry
  Ref<fish::BD2Plus_FortSystem> m_FortSystem;
  std::array<Ref<Object>, fish::MAX_PLAYERS> m_signs;  // what other seats look for
  Ref<fish::BD2Plus_CameraManager> m_Camera;
  std::array<int32_t, fish::MAX_PLAYERS> m_others{};
  std::vector<int32_t> m_vecTagtID;
  int32_t m_iTagtID = int32_t(Kind::NONE);  // what is looked for
};

}  // namespace BD2
