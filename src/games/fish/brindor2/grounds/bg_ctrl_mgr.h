#pragma once

#include "games/fish/brindor2/grounds/grounds.h"
#include "games/fish/common/stage/scene_manager.h"

namespace BD2 {

// What lies below the fish: one of six seas, or a king's ground.
class BD2_bgCtrlMgr : public fishing::BD2Plus_SceneManager {
 public:
  struct BgCtrlInfo {
    ScriptStatusID m_kingStatus{};
    Ref<BD2_bgCtrl> m_bgCtrl;
    FIELDS(m_kingStatus, m_bgCtrl)
  };

  void chgBG(int32_t index);
  void setKingBgPrepare(ScriptStatusID king) { show(king, ScriptStatusID::Normal, &BD2_bgCtrl::Prepare); }
  void setKingBgPrepareToShow(ScriptStatusID king) { show(king, king, &BD2_bgCtrl::PrepareToShow); }
  void setKingBgShow(ScriptStatusID king) { show(king, king, &BD2_bgCtrl::Show); }
  void setKingBgHide();

  FIELDS_ON(fishing::BD2Plus_SceneManager, m_sea, m_vecBgCtrlInfo)

 private:
  BD2_bgCtrl* only(ScriptStatusID king);  // the others are hidden, and so is the sea
  void show(ScriptStatusID king, ScriptStatusID onStage, void (BD2_bgCtrl::*how)());

  Ref<Object> m_sea;
  std::vector<BgCtrlInfo> m_vecBgCtrlInfo;
  ScriptStatusID m_cNowBgStatus = ScriptStatusID::Normal;
};

// The curtain between two stages.
class BD2_ChgStgMgr : public Component {
 public:
  void fadeInFG();
  void fadeOutFg();
  void clear();

 private:
  void fade(float from, float to);
  Tween m_fade;
};

// The banner that announces a king's stage: it comes in, swings three times to and fro, and goes.
class BD2_kingWarning : public Component {
 public:
  void Show(ScriptStatusID);
  void Hide();

  FIELDS(m_banner, m_sprite, m_kings)

 private:
  Routine swing();

  Ref<Object> m_banner;
  Ref<Image> m_sprite;
  std::vector<Ref<Picture>> m_kings;  // in the order of their stages
};

}  // namespace BD2
