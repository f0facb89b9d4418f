#pragma once

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/maps/sea_map.h"
#include "games/fish/common/sea/fish_system.h"
#include "games/fish/common/stage/scene_manager.h"

namespace BD2 {

// What lies below the fish: one of six seas, or a king's ground. That is plain while its king is only announced.
class BD2_bgCtrlMgr : public fish::BD2Plus_SceneManager {
 public:
  struct BgCtrlInfo {
    ScriptStatusID m_kingStatus{};
    Ref<SeaMap> m_bgCtrl;
    FIELDS(m_kingStatus, m_bgCtrl)
  };

  void chgBG(int32_t index);
  void setKingBgPrepare(ScriptStatusID king);
  void setKingBgPrepareToShow(ScriptStatusID king);
  void setKingBgShow(ScriptStatusID king);
  void setKingBgHide();  // the stage ends: his form no longer moves, but for the lantern's sea
  void hearWaves();      // for as long as the game stands

  FIELDS_ON(fish::BD2Plus_SceneManager, m_sea, m_vecBgCtrlInfo, m_FishSystem)

 protected:
  void onUpdate() override;

 private:
  void release();

  Ref<Object> m_sea;
  std::vector<BgCtrlInfo> m_vecBgCtrlInfo;
  Ref<fish::BD2Plus_FishSystem> m_FishSystem;
  Ref<SeaMap> m_shown;                             // none: a sea
  ScriptStatusID m_king = ScriptStatusID::Normal;  // whose form it has taken
  bool m_rests = false;
  fish::SoundLoop m_waves;
};

// The crab king's lair breathes, deeper when it is at home.
class BD2_bgCrabCtrl : public SeaMap {
 public:
  void MapInitialize() override;
  void MapTransform(bool immediately) override;

  FIELDS(m_tfScale, m_v3PrepareScaleFrom, m_v3PrepareScaleTo, m_v3ShowScaleFrom, m_v3ShowScaleTo)

 private:
  Routine breathe(Vec3 one, Vec3 other);

  Ref<Object> m_tfScale;
  Vec3 m_v3PrepareScaleFrom{1, 1, 1}, m_v3PrepareScaleTo{1.03f, 1.03f, 1}, m_v3ShowScaleFrom{1, 1, 1},
      m_v3ShowScaleTo{1.1f, 1.1f, 1};
};

// The curtain between two stages.
class BD2_ChgStgMgr : public Component {
 public:
  void fadeInFG();
  void fadeOutFg();
  void clear();
  bool isDown() const { return object().activeSelf(); }

 private:
  void fade(float from, float to);
  Tween m_fade;
};

// The banner that announces a king's stage: it comes in, swings three times to and fro, and goes.
class BD2_kingWarning : public Component {
 public:
  void Show(ScriptStatusID);
  void Hide();

  FIELDS(m_banner, m_sprite, m_name, m_kings, m_names)

 private:
  Routine swing();

  Ref<Object> m_banner;
  Ref<Image> m_sprite, m_name;
  std::vector<Ref<Picture>> m_kings, m_names;  // in the order of their stages
};

}  // namespace BD2
